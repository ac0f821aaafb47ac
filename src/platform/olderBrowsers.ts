/**
 * What browsers have learned since Chromium 88, for those that haven't: this runs before everything else there. For the
 * language, `lib` in tsconfig.json names the same, so that our code uses nothing newer; the packages use it too.
 */
type List = unknown[];
type Test = (value: unknown, index: number, list: List) => unknown;

const placeOf = ({ length }: ArrayLike<unknown>, index: number) => {
  const place = Math.trunc(index) || 0;
  return place < 0 ? place + length : place;
};

function at(this: ArrayLike<unknown>, index: number) {
  return this[placeOf(this, index)];
}

function findLastIndex(this: List, test: Test, self?: unknown) {
  let index = this.length - 1;
  while (index >= 0 && !test.call(self, this[index], index, this)) index--;
  return index;
}

export const ofLists = {
  at,
  findLastIndex,
  findLast(this: List, test: Test, self?: unknown) {
    return this[findLastIndex.call(this, test, self)];
  },
  toReversed(this: List) {
    return this.slice().reverse();
  },
  toSorted(this: List, order?: (a: unknown, b: unknown) => number) {
    return this.slice().sort(order);
  },
  toSpliced(this: List, ...change: [start: number, count: number, ...added: List]) {
    const list = this.slice();
    list.splice(...change);
    return list;
  },
  with(this: List, index: number, value: unknown) {
    const list = this.slice();
    list[placeOf(this, index)] = value;
    return list;
  },
};

function supply(owner: object, functions: object) {
  for (const [name, value] of Object.entries(functions))
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
}

supply(Object, { hasOwn: (owner: object, name: PropertyKey) => Object.prototype.hasOwnProperty.call(owner, name) });
supply(String.prototype, { at });
supply(Array.prototype, ofLists);

// Lists of numbers have a length of their own for good.
const { toSpliced: _, ...ofNumbers } = ofLists;
supply(Object.getPrototypeOf(Uint8Array.prototype), ofNumbers);

/** What is marked as inert takes no keys. */
function keepOut(event: KeyboardEvent) {
  if (!(event.target as Element).closest('[inert]')) return;
  event.preventDefault();
  event.stopPropagation();
}

if (typeof document !== 'undefined' && !('inert' in HTMLElement.prototype)) {
  window.addEventListener('keydown', keepOut, true);
  window.addEventListener('keyup', keepOut, true);
}
