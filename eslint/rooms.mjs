// The plan of the house as a lint rule: who may import whom.
import { dirname, relative, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = dirname(dirname(fileURLToPath(import.meta.url)));

const pure = ['cipher', 'protocol', 'go', 'school', 'live', 'wire'];
/** What a pure room may import beside itself and cipher. */
const pureNeeds = { live: ['go', 'protocol'], wire: ['protocol', 'school'] };
const order = ['utils', 'platform', 'store', 'api', 'update', 'models', 'hooks', 'component', 'modals'];
/** The features that put the app together, or show it to developers. */
const seeAll = ['shell', 'dev'];

/** The room of a path: a folder of src, or a folder at the top. */
function roomOf(path) {
  const [top, second, third] = relative(root, path).split(/[\\/]/);
  if (top === 'src') return { top, room: second.replace(/\.\w+$/, '') };
  return { top, room: top, feature: third === undefined ? undefined : second };
}

function complaint(from, to) {
  if (to.top === 'assets' || to.top === 'node_modules' || to.top.startsWith('..')) return;
  if (from.top === 'src' && to.top === 'src') {
    if (from.room === to.room) return;
    if (pure.includes(from.room)) {
      const needs = ['cipher', ...(pureNeeds[from.room] ?? [])];
      return needs.includes(to.room)
        ? undefined
        : `${from.room} is pure: it imports only itself and ${needs.join(', ')}`;
    }
    if (pure.includes(to.room)) return;
    if (order.indexOf(to.room) > order.indexOf(from.room)) return `${from.room} lies before ${to.room}`;
    return;
  }
  if (from.top === 'src') return `src doesn't know ${to.top}`;
  if (from.top === 'pages') {
    if (to.top === 'src') return;
    if (to.top !== 'pages') return `pages don't know ${to.top}`;
    if (seeAll.includes(from.feature)) return;
    return from.feature === to.feature ? undefined : 'a feature does not reach into another feature';
  }
  if (from.top === 'app') return to.top === 'server' ? 'the app does not import the server' : undefined;
  if (from.top === 'server') {
    if (to.top === 'server')
      return from.feature !== 'core' || to.feature === 'core' ? undefined : 'core knows no feature';
    if (to.top === 'src' && pure.includes(to.room)) return;
    return 'the server imports only itself and the pure rooms';
  }
}

export default {
  rules: {
    direction: {
      meta: { type: 'problem', schema: [] },
      create(context) {
        const file = context.filename;
        if (/\.test\.tsx?$/.test(file)) return {};
        const from = roomOf(file);
        const check = (node) => {
          const source = node.source?.value;
          if (typeof source !== 'string') return;
          const target = source.startsWith('@/')
            ? resolve(root, 'src', source.slice(2))
            : source.startsWith('@assets/')
              ? resolve(root, 'assets', source.slice(8))
              : source.startsWith('.')
                ? resolve(dirname(file), source)
                : undefined;
          const message = target && complaint(from, roomOf(target));
          if (message) context.report({ node, message: `Wrong direction: ${message}.` });
        };
        return {
          ImportDeclaration: check,
          ExportNamedDeclaration: check,
          ExportAllDeclaration: check,
          ImportExpression: check,
        };
      },
    },
  },
};
