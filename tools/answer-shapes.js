/**
 * Writes down what the types of the operations say about their answers, so that the client can hold every
 * answer against it. `npm run check` keeps the file up to date; with `--check` it is only compared.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import ts from 'typescript';
import { readAnswerTypes } from './answer-types.js';

const FILE = 'src/app/api/core/answer-shapes.data.ts';
const { Any, Unknown, Null, Undefined, Void, Object: Composed, Intersection } = ts.TypeFlags;

const { checker, answers } = readAnswerTypes();

/** Operations by verb and path, and records by their names. */
const shapes = new Map();
const named = new Map();

const membersOf = type => (type.isUnion() ? type.types : [type]);
const admits = (type, flags) => membersOf(type).some(member => member.flags & flags);
const isRecord = type =>
  type.flags & (Composed | Intersection) && !checker.isArrayLikeType(type) && type.symbol?.name !== 'Date';
const isSame = (one, other) => JSON.stringify(one) === JSON.stringify(other);

/** `above` are the types that this one stands in. */
function shapeOf(declared, above = []) {
  if (declared.flags & (Any | Unknown)) {
    return 'any';
  }
  const type = checker.getNonNullableType(declared);
  if (checker.isArrayType(type)) {
    return [shapeOf(checker.getTypeArguments(type)[0], above)];
  }
  if (!membersOf(type).every(isRecord)) {
    return type.flags & ts.TypeFlags.String ? 'text' : 'any';
  }
  const name = type.isClassOrInterface() && type.symbol.name;
  if (name && !named.has(name)) {
    named.set(name, type);
    shapes.set(name, fieldsOf(type, []));
  }
  if (named.get(name) === type) {
    return name;
  }
  return above.includes(type) ? 'any' : fieldsOf(type, [...above, type]);
}

/** Of a union, a field is required where all members require it, and known where they agree on it. */
function fieldsOf(type, above) {
  const members = membersOf(type);
  const fields = {};
  for (const name of new Set(members.flatMap(member => member.getProperties().map(field => field.name)))) {
    const types = members.flatMap(member => member.getProperty(name) ?? []).map(checker.getTypeOfSymbol);
    const [shape, ...others] = types.map(one => shapeOf(one, above));
    const isOptional = types.length < members.length || types.some(one => admits(one, Undefined));
    if (types.some(one => admits(one, Null))) {
      fields[name] = 'nullable';
    } else if (
      shape !== 'any' &&
      !(isOptional && shape === 'text') &&
      others.every(one => isSame(one, shape))
    ) {
      fields[isOptional ? `${name}?` : name] = shape;
    }
  }
  const rest = type.getStringIndexType();
  return rest ? { ...fields, '*': shapeOf(rest, above) } : fields;
}

function answerShapeOf(answer) {
  if (answer.flags & ts.TypeFlags.Number) {
    return 'number';
  }
  const shape = admits(answer, Null | Undefined | Void) ? 'any' : shapeOf(answer);
  return shape === 'text' ? 'any' : shape;
}

for (const { request, type } of answers) {
  const shape = answerShapeOf(type);
  // Two operations may tell the same request differently.
  shapes.set(request, !shapes.has(request) || isSame(shapes.get(request), shape) ? shape : 'any');
}
const lines = [...shapes]
  .filter(([, shape]) => shape !== 'any')
  .map(entry => `  ${JSON.stringify(entry)},\n`);
const text = `// Made by tools/answer-shapes.js from the types of the operations.
import type { Shape } from './read-answer';

export const ANSWER_SHAPES = new Map<string, Shape>([
${lines.sort().join('')}]);
`;

if (readFileSync(FILE, 'utf8') !== text) {
  if (process.argv.includes('--check')) {
    console.error(`${FILE} is out of date: run node tools/answer-shapes.js`);
    process.exit(1);
  }
  writeFileSync(FILE, text);
}
