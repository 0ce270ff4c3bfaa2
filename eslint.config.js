/*
 * Sets the lint rules for the Angular sources, their tests, the platform code and the HTML
 * templates. The entries are applied in order, and a later one overrides an earlier one for the
 * files it matches, so the exceptions have to stay below the general TypeScript entry. Typed rules
 * such as `no-floating-promises` read the projects named in `LINT_PROJECTS`, separated by commas,
 * or the three default ones if it is unset. A linted TypeScript file must belong to one of those
 * projects, or the parser reports an error.
 */
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';
import { importBorders } from './tools/lint/import-borders.js';

// `npm run check` names smaller projects, which hold only the folders in question.
const project = process.env.LINT_PROJECTS?.split(',') ?? [
  'tsconfig.spec.json',
  'tsconfig.app.json',
  'tsconfig.node.json',
];

/**
 * The 500-line limit skips blank lines and comments, and is lifted for API tables, data files,
 * specs and the platform. The import ban covers `src` except specs, harnesses and `src/testing`: a
 * component importing "../testing/users" is refused because the pattern finds "/testing/".
 * `processInlineTemplates` hands templates written inside components to the HTML entry, so they
 * are held to the same rules as separate files.
 */
export default tseslint.config(
  { ignores: ['dist/', '.angular/', '.cache/', 'src/public/', 'src/assets/', 'test-results/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.strict, ...tseslint.configs.stylistic, ...angular.configs.tsRecommended],
    languageOptions: { parserOptions: { project } },
    processor: angular.processInlineTemplates,
    plugins: { marlune: { rules: { 'import-borders': importBorders } } },
    rules: {
      'marlune/import-borders': 'error',
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: 'trelva', style: 'kebab-case' },
      ],
      '@angular-eslint/directive-selector': [
        'error',
        { type: 'attribute', prefix: 'trelva', style: 'camelCase' },
      ],
      '@angular-eslint/no-input-rename': 'off',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': 'error',
      '@typescript-eslint/no-extraneous-class': 'off',
      '@typescript-eslint/no-invalid-void-type': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/consistent-type-definitions': ['error', 'interface'],
      'max-lines': ['error', { max: 500, skipBlankLines: true, skipComments: true }],
      'no-console': ['error', { allow: ['error', 'warn', 'debug'] }],
      eqeqeq: ['error', 'smart'],
    },
  },
  {
    files: ['src/**/*.ts'],
    ignores: ['**/*.spec.ts', '**/*.harness.ts', 'src/testing/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: String.raw`^@testing/|/testing(/|$)|\.harness$|\.\./(platform|e2e)/`,
              message: 'What serves the tests, or stands in for the server, is no part of the client.',
            },
          ],
        },
      ],
    },
  },
  {
    // Tables of operations, records and icons are data; a test file may hold a long table of cases.
    files: ['src/app/api/**/*.ts', '**/*.data.ts', '**/*.spec.ts', 'platform/**/*.ts'],
    rules: { 'max-lines': 'off' },
  },
  {
    files: ['**/*.spec.ts', 'e2e/**/*.ts', 'platform/**/*.ts'],
    rules: {
      '@typescript-eslint/no-non-null-assertion': 'off',
      'no-console': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
    },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      '@angular-eslint/template/prefer-control-flow': 'error',
      'no-restricted-syntax': [
        'error',
        {
          selector: 'DeferredBlockError:not(:has(Element[name="trelva-missing-code"]))',
          message: 'An @error block hides that code is missing: show <trelva-missing-code /> in it.',
        },
      ],
    },
  },
);
