#!/bin/sh
# Copies the data, also while the school is open. The copy is named after the weekday, or as the caller says, and takes
# the place of an older one only when it is whole.
set -eu
umask 077
cd "$(dirname "$0")/../.data"
new=new.$$
trap 'rm -f $new*' EXIT
trap 'exit 1' HUP INT TERM
# The power may have gone in another night. Of two that run at once, the first finds its copy gone and fails.
rm -f new.*

# The school itself needs room to go on.
needed=$(($(du -Lk school.sqlite | cut -f 1) * 11 / 10))
free=$(df -Pk . | awk 'END { print $4 }')
if [ "$free" -lt "$needed" ]; then
  echo "There is no copy: it needs $((needed / 1024)) MB of free disk, and there are $((free / 1024))." >&2
  exit 1
fi

sqlite3 -readonly school.sqlite "VACUUM INTO '$new'"
sync $new
mv $new "${1:-$(LC_ALL=C date +%a)}.sqlite"
