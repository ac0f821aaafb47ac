const packages =
  'react-dom|react-native-web|react-redux|redux-persist|@reduxjs|immer|expo-router/build|' +
  String.raw`react-native-reanimated/lib/module/(\w+\.js|common|css|createAnimatedComponent)`;
const own = 'src/(api|models|platform|protocol|school|store)|pages/(shell|loading|home)';
/** What runs until home. Each module more is compiled before the first line runs, so those that rarely do stay out. */
const atStart = new RegExp(`^(node_modules/(${packages})|${own})(/|$)`);

/** A browser compiles a function in brackets while the script still arrives, any other when it is called. */
const inBrackets = ({ types }) => ({
  visitor: {
    'FunctionExpression|ArrowFunctionExpression': {
      exit(path) {
        if (!path.parentPath.isParenthesizedExpression()) path.replaceWith(types.parenthesizedExpression(path.node));
      },
    },
  },
});

/** The bundler's own, but what every start runs gets the brackets. */
module.exports = async (file) => {
  const { default: minify } = await import('metro-minify-terser');
  const small = await minify(file);
  if (!atStart.test(file.filename.replaceAll('\\', '/'))) return small;
  const { transformAsync } = await import('@babel/core');
  return transformAsync(small.code, {
    plugins: [inBrackets],
    inputSourceMap: small.map,
    sourceMaps: Boolean(small.map),
    sourceType: 'script',
    compact: true,
    babelrc: false,
    configFile: false,
  });
};
