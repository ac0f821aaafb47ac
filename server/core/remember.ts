/** Puts an entry last, and forgets the first one when there are too many: for maps that strangers can fill. */
export function remember<K, V>(map: Map<K, V>, key: K, value: V, most: number) {
  map.delete(key);
  map.set(key, value);
  if (map.size > most) map.delete(map.keys().next().value!);
}

/** Puts an entry last, and forgets the first ones for as long as their time is over: where a flood must push nothing out. */
export function rememberWhile<K, V>(map: Map<K, V>, key: K, value: V, isOver: (value: V) => boolean) {
  map.delete(key);
  map.set(key, value);
  for (const [first, kept] of map) {
    if (!isOver(kept)) break;
    map.delete(first);
  }
}
