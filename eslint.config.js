/*
 * Sets the lint rules for the whole workspace and guards the layers of the app. The zones are
 * built first, partly from the folders found on disk, and handed to import-x/no-restricted-paths,
 * which reports an import that crosses one. The config then adds blocks by file pattern:
 * TypeScript in general, the Angular sources, their tests, and the templates.
 */
import { readdirSync } from 'node:fs';
import angular from 'angular-eslint';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import importX from 'eslint-plugin-import-x';
import tseslint from 'typescript-eslint';

/**
 * Lists only the direct subfolders and leaves files out. The paths are relative, so ESLint must
 * run from the root of the workspace. Below it is called for groups and again for the pages in
 * them: a page group/page gets a zone that forbids the rest of _pages and excepts itself. A new
 * page folder is thus covered without a change here.
 */
const foldersIn = (path) => readdirSync(path, { withFileTypes: true }).filter((entry) => entry.isDirectory());

/** Who may import whom: core knows no feature, features know neither frame nor page, pages do not know each other. */
const zones = [
  { target: './src/app/core', from: './src/app', except: ['./core'], message: 'core knows no feature.' },
  {
    target: './src/app/!(_pages)/**',
    from: './src/app/_pages',
    message: 'Features are used by pages, never the other way round.',
  },
  {
    target: './src/app/!(_pages|frame|routing)/**',
    from: './src/app/frame',
    message: 'The frame knows the features, never the other way round. What both need belongs in core.',
  },
  ...foldersIn('src/app/_pages').flatMap((group) =>
    foldersIn(`src/app/_pages/${group.name}`).map((page) => ({
      target: `./src/app/_pages/${group.name}/${page.name}`,
      from: './src/app/_pages',
      except: [`./${group.name}/${page.name}`],
      message: 'Pages do not know each other.',
    })),
  ),
];

/**
 * The order of the blocks counts, as a later one overrides an earlier one for the same file: the
 * tests can turn off the on-push rule only because they come after src. The first block has
 * nothing but ignores, which makes them hold for the whole config. Typed rules need a program, so
 * a linted .ts file must belong to one of the two tsconfig projects, or parsing fails.
 */
export default tseslint.config(
  { ignores: ['dist', '.angular', '.cache', 'out-tsc', 'src/root'] },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.strictTypeChecked, tseslint.configs.stylisticTypeChecked],
    plugins: { 'import-x': importX },
    languageOptions: {
      parserOptions: {
        project: ['tsconfig.test.json', 'tsconfig.node.json'],
        tsconfigRootDir: import.meta.dirname,
      },
    },
    settings: { 'import-x/resolver-next': [createTypeScriptImportResolver({ project: 'tsconfig.json' })] },
    rules: {
      'import-x/no-cycle': ['error', { allowUnsafeDynamicCyclicDependency: true, ignoreExternal: true }],
      'import-x/no-restricted-paths': ['error', { zones }],
      'no-restricted-imports': [
        'error',
        {
          name: '@ionic/angular',
          message:
            "Import from its own path, like '@ionic/angular/ion-button': this one loads everything at the start.",
        },
      ],
      // Decorators make otherwise empty classes meaningful.
      '@typescript-eslint/no-extraneous-class': ['error', { allowWithDecorator: true }],
      // An empty text or 0 from the platform often means "not set", which is what || says.
      '@typescript-eslint/prefer-nullish-coalescing': 'off',
      // Angular's validators are static, and handed on as they are.
      '@typescript-eslint/unbound-method': ['error', { ignoreStatic: true }],
      '@typescript-eslint/restrict-template-expressions': ['error', { allowNumber: true }],
      'max-lines': ['error', { max: 300, skipComments: true }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: ['wz', 'app'], style: 'kebab-case' },
      ],
      '@angular-eslint/directive-selector': [
        'error',
        { type: 'attribute', prefix: ['wz', 'scroll'], style: 'camelCase' },
      ],
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
    },
  },
  // Test hosts are small enough to be redrawn whole.
  {
    files: ['**/*.test.ts'],
    rules: { '@angular-eslint/prefer-on-push-component-change-detection': 'off' },
  },
  {
    files: ['**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    rules: {
      'no-restricted-syntax': [
        'error',
        { selector: 'Element[name="iframe"]', message: 'wz-iframe shows every outside page.' },
      ],
    },
  },
);
