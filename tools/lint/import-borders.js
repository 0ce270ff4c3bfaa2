/*
 * Reports imports that cross the borders between the layers of src/app. For each linted file the
 * rule finds the layer its path belongs to, then turns the source of every import, re-export,
 * dynamic import and import type into a path below src/app. That path is held against the file's
 * own layer, then compat, then the feature's entrance, and the first breach found is the one
 * reported. Packages are ignored.
 */
import path from 'node:path';

/**
 * Imports run one way: a file imports from its own layer or from one below. A feature is entered
 * through its index.ts; only the wiring may reach into it. Compat is entered by nothing.
 */
const LAYERS = [
  { name: 'api/model', under: ['api/model/'] },
  { name: 'api', under: ['api/'] },
  { name: 'core', under: ['core/'] },
  { name: 'shared', under: ['shared/'] },
  { name: 'shell and sign-in', under: ['shell/', 'sign-in/'] },
  { name: 'compat', under: ['compat/'] },
  { name: 'features', under: ['features/'] },
  { name: 'the wiring', under: ['app.'] },
].map((layer, rank) => ({ ...layer, rank }));
const WIRING = LAYERS.at(-1);
const COMPAT = LAYERS.find(layer => layer.name === 'compat');

/**
 * The first match wins, so api/model has to stand before api in the list.
 */
const layerOf = file => LAYERS.find(layer => layer.under.some(start => file.startsWith(start)));
const areaOf = file => /^features\/[^/]+\//.exec(file)?.[0];

export const importBorders = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      up: '{{from}} may not import {{to}}.',
      inside: 'Enter {{area}} through its index.ts.',
      compat: 'What a screen uses is no part of compat/: move it to core/ or shared/.',
    },
  },
  create(context) {
    const root = path.join(context.cwd, 'src/app');
    const inApp = place => path.relative(root, place).replaceAll(path.sep, '/');
    const file = inApp(context.filename);
    const own = layerOf(file);
    // Files outside the layers have no rank to compare, and tests and harnesses may import
    // anything.
    if (!own || /\.(spec|harness)\.ts$/.test(file)) {
      return {};
    }
    const check = node => {
      // A dynamic import may hold a template string; the text before its first placeholder is then
      // judged.
      const source = node.source?.value ?? node.source?.quasis?.[0].value.cooked;
      if (typeof source !== 'string' || !/^(\.|@app\/)/.test(source)) {
        return;
      }
      const target = inApp(
        source.startsWith('@app/')
          ? path.join(root, source.slice('@app/'.length))
          : path.join(path.dirname(context.filename), source),
      );
      // The added slash lets a folder match its own layer: "api/model" would otherwise count as
      // api.
      const layer = layerOf(target.endsWith('/') ? target : `${target}/`) ?? layerOf(target);
      if (layer && layer.rank > own.rank) {
        context.report({ node, messageId: 'up', data: { from: own.name, to: layer.name } });
        return;
      }
      // Lower layers were reported above, so this meets features and the wiring.
      if (layer === COMPAT && own !== COMPAT) {
        context.report({ node, messageId: 'compat' });
        return;
      }
      // From features/news, "features/chat" and "features/chat/index" pass, while
      // "features/chat/list" is reported.
      const area = areaOf(`${target}/`);
      if (
        area &&
        area !== areaOf(file) &&
        `${target}/` !== area &&
        own !== WIRING &&
        target !== `${area}index`
      ) {
        context.report({ node, messageId: 'inside', data: { area } });
      }
    };
    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
      TSImportType: check,
    };
  },
};
