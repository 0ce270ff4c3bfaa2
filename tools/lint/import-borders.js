import path from 'node:path';

/**
 * Imports run one way: a file imports from its own layer or from one below. A feature is entered
 * through its index.ts or its routes, never through an inner file.
 */
const LAYERS = [
  { name: 'api/model', under: ['api/model/'] },
  { name: 'api', under: ['api/'] },
  { name: 'core', under: ['core/'] },
  { name: 'shared', under: ['shared/'] },
  { name: 'shell and sign-in', under: ['shell/', 'sign-in/'] },
  { name: 'features and legacy', under: ['features/', 'legacy/'] },
  { name: 'the wiring', under: ['app.'] },
].map((layer, rank) => ({ ...layer, rank }));
const WIRING = LAYERS.at(-1);

const layerOf = file => LAYERS.find(layer => layer.under.some(start => file.startsWith(start)));
const areaOf = file => /^(?:features\/[^/]+|legacy)\//.exec(file)?.[0];

export const importBorders = {
  meta: {
    type: 'problem',
    schema: [],
    messages: { up: '{{from}} may not import {{to}}.', inside: 'Enter {{area}} through its index.ts.' },
  },
  create(context) {
    const root = path.join(context.cwd, 'src/app');
    const file = path.relative(root, context.filename).replaceAll(path.sep, '/');
    const own = layerOf(file);
    if (!own || /\.(spec|harness)\.ts$/.test(file)) {
      return {};
    }
    const check = node => {
      const source = node.source?.value;
      if (typeof source !== 'string' || !/^(\.|@app\/)/.test(source)) {
        return;
      }
      const target = source.startsWith('@app/')
        ? source.slice('@app/'.length)
        : path.posix.normalize(path.posix.join(path.posix.dirname(file), source));
      const layer = layerOf(target.endsWith('/') ? target : `${target}/`) ?? layerOf(target);
      if (layer && layer.rank > own.rank) {
        context.report({ node, messageId: 'up', data: { from: own.name, to: layer.name } });
        return;
      }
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
    };
  },
};
