#!/bin/sh
# Copies the data, also while the school is open. Each night's copy takes the place of last week's, once it is whole. A copy
# with a name replaces nothing: where that is taken, it gets a number too.
set -eu
umask 077
cd "$(dirname "$0")/../.data"

fail() {
  echo "There is no copy: $1" >&2
  exit 1
}

# By a file, or by a night to come.
isTaken() {
  case $1 in Mon | Tue | Wed | Thu | Fri | Sat | Sun) return 0 ;; esac
  [ -e "$1.sqlite" ] || [ -L "$1.sqlite" ]
}

name=${1-}
case $name in */*) fail "it would lie in .data, so its name can't hold a slash." ;; esac

new=new.$$
trap 'rm -f $new $new-journal' EXIT
trap 'exit 1' HUP INT TERM

# Of two at once, the second finds the disk as the first has left it. (macOS has no flock.)
if command -v flock >/dev/null; then
  exec 9<.
  flock -n 9 || { echo 'Another copy is being made; this one waits for it.' && flock 9; }
fi
# The power may have gone in another night.
rm -f new.*[0-9] new.*-journal

# The school itself needs room to go on.
needed=$(($(du -Lk school.sqlite | cut -f 1) * 11 / 10))
free=$(df -Pk . | awk 'END { print $4 }')
[ "$free" -ge "$needed" ] || fail "it needs $((needed / 1024)) MB of free disk, and there are $((free / 1024))."

sqlite3 -readonly school.sqlite "VACUUM INTO '$new'"
sync $new

if [ -z "$name" ]; then
  mv $new "$(LC_ALL=C date +%a).sqlite"
else
  to=$name
  number=1
  while isTaken "$to"; do
    number=$((number + 1))
    to=$name-$number
  done
  mv $new "./$to.sqlite"
  echo "The copy is .data/$to.sqlite."
fi
