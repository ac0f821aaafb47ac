import js from '@eslint/js';
import compat from 'eslint-plugin-compat';
import reactHooks from 'eslint-plugin-react-hooks';
import ts from 'typescript-eslint';
import rooms from './eslint/rooms.mjs';

export default ts.config(
  { ignores: ['node_modules', 'dist', '.expo', '.data', 'tools/**/node_modules', 'tools/out', 'test-results'] },
  js.configs.recommended,
  ts.configs.recommended,
  {
    files: ['**/*.{js,mjs,cjs}'],
    languageOptions: { globals: { console: 'readonly', process: 'readonly', URL: 'readonly', module: 'writable' } },
  },
  {
    files: ['**/*.{ts,tsx}'],
    plugins: { rooms, 'react-hooks': reactHooks },
    rules: {
      ...reactHooks.configs.recommended.rules,
      'rooms/direction': 'error',
      'no-undef': 'off',
      '@typescript-eslint/no-explicit-any': 'off',
      '@typescript-eslint/no-require-imports': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-unused-expressions': ['error', { allowShortCircuit: true, allowTernary: true }],
    },
  },
  {
    // What the browsers named in package.json have. The language's own functions stand in tsconfig.json.
    files: ['index.web.ts', '{app,pages,src}/**/*.{ts,tsx}'],
    ignores: ['**/*.test.ts'],
    plugins: { compat },
    settings: { polyfills: ['es:all'] },
    rules: { 'compat/compat': 'error' },
  },
  {
    // A device's date may be wrong, or be set at any moment.
    files: ['{app,pages,src}/**/*.{ts,tsx}'],
    ignores: ['**/*.{test,fixture}.ts', 'src/utils/clock.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: '[object.name="Date"][property.name="now"], NewExpression[callee.name="Date"][arguments.length=0]',
          message: 'Take the time from @/utils/time, and measure how long something takes with performance.now().',
        },
      ],
    },
  },
  {
    files: ['{pages,src}/**/*.tsx'],
    ignores: ['src/component/{Icon,Text}*', 'src/component/Image/**'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          name: 'react-native',
          importNames: ['Image', 'ImageBackground', 'Text', 'TextInput'],
          allowTypeImports: true,
          message:
            'Take pictures from @/component/Image, texts from @/component/Text or CText, and fields from TextField there.',
        },
        { name: '@expo/vector-icons/AntDesign', message: 'Take icons from @/component/Icon.' },
      ],
    },
  },
);
