// A browser compiles a function in brackets while the script still arrives, any other when it is called.
const AT_START =
  /^(node_modules\/(react-dom|react-native-web|expo-router\/build)|src\/(api|models|platform|protocol|school|store)|pages\/(shell|loading|home))\//;

/** The bundler's own, but what every start runs gets the brackets. */
module.exports = async ({ config, ...file }) => {
  const { default: minify } = await import('metro-minify-terser');
  const output = { ...config.output, wrap_func_args: AT_START.test(file.filename) };
  return minify({ ...file, config: { ...config, output } });
};
