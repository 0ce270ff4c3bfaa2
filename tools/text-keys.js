/** Finds the keys of texts that a source file uses. */
import { parseTemplate } from '@angular/compiler';
import { readFileSync } from 'node:fs';
import path from 'node:path';
import ts from 'typescript';

/** Words in lower_snake_case are keys wherever they stand, except these. */
const NOT_KEYS = new Set(readFileSync('tools/not-texts.txt', 'utf8').split('\n'));
const PATTERNS = [
  /(['"])(?<key>[a-z][a-z0-9]*(?:_[a-z0-9]+)+)\1/g,
  /\btrelvaTranslateMsgfmt\b[^>]*>\s*(?<key>[\w.:-]+)\s*</g,
];
/** Any other word is a key where it is translated, or stands in a field that is known to hold one. */
const TRANSLATING_CALL = /\btranslat\w*\.(instant|get|stream)$|^mobileHeader$/i;
const KEY_FIELD =
  /^(success|failure|errorMessage|(\w+B|b)uttonText|labelText|(title|label|text|message)Key)$/;

const COMPONENT =
  /selector: '(?<selector>[\w-]+)',[^@]*?(?:template: `(?<inline>[^`]*)`|templateUrl: '(?<url>[^']+)')/g;

/** What an expression of a template can come to. */
function templateOutcomes(node) {
  const ways = node.trueExp
    ? [node.trueExp, node.falseExp]
    : ['??', '||'].includes(node.operation)
      ? [node.left, node.right]
      : node.expression && [node.expression];
  return ways ? ways.flatMap(templateOutcomes) : [node];
}

/** The expressions of a template that are translated: by the pipe, or by the component that is given them. */
function translatedIn(template, keyInputs) {
  const expressions = [];
  const aliases = new Map();
  const seen = new Set();
  const visit = node => {
    if (node && typeof node === 'object' && !seen.has(node)) {
      seen.add(node);
      if (node.name === 'translate' && node.exp) {
        expressions.push(aliases.get(node.exp.name) ?? node.exp);
      } else if (node.expressionAlias) {
        aliases.set(node.expressionAlias.name, node.expression.ast);
      } else if (node.attributes && node.inputs) {
        const takesKey = ({ name }) => keyInputs.has(`${node.name} ${name}`);
        expressions.push(...node.attributes.filter(takesKey));
        expressions.push(...node.inputs.filter(takesKey).map(({ value }) => value.ast));
      }
      Object.entries(node).forEach(([name, child]) => /span$/i.test(name) || visit(child));
    }
  };
  visit(parsed(template));
  return expressions.flatMap(templateOutcomes);
}

const templates = new Map();
const parsed = template =>
  templates.get(template) ?? templates.set(template, parseTemplate(template, '').nodes).get(template);

const keysInTemplate = (template, keyInputs) =>
  translatedIn(template, keyInputs).flatMap(({ value }) => (typeof value === 'string' ? [value] : []));

/** "selector input" for every input that its component translates, or hands on to one that does. */
export function keyInputsOf(files) {
  const sources = new Map(files);
  const components = files.flatMap(([file, source]) =>
    [...source.matchAll(COMPONENT)].map(({ groups: { selector, inline, url } }) => ({
      selector,
      template: inline ?? sources.get(path.join(path.dirname(file), url)) ?? '',
    })),
  );
  const keyInputs = new Set();
  for (let known = -1; known < keyInputs.size;) {
    known = keyInputs.size;
    for (const { selector, template } of components) {
      translatedIn(template, keyInputs)
        .filter(({ receiver, args }) => receiver && args?.length === 0)
        .forEach(({ receiver }) => keyInputs.add(`${selector} ${receiver.name}`));
    }
  }
  return keyInputs;
}

function codeOutcomes(node) {
  if (ts.isConditionalExpression(node)) {
    return [node.whenTrue, node.whenFalse].flatMap(codeOutcomes);
  }
  if (ts.isBinaryExpression(node) && ['??', '||'].includes(node.operatorToken.getText())) {
    return [node.left, node.right].flatMap(codeOutcomes);
  }
  if (ts.isParenthesizedExpression(node)) {
    return codeOutcomes(node.expression);
  }
  return ts.isStringLiteralLike(node) ? [node.text] : [];
}

function keysInCode(code, keyInputs) {
  const keys = [];
  const visit = node => {
    if (ts.isCallExpression(node) && node.arguments[0] && TRANSLATING_CALL.test(node.expression.getText())) {
      keys.push(...codeOutcomes(node.arguments[0]));
    } else if (ts.isPropertyAssignment(node) && node.name.getText() === 'template') {
      keys.push(...codeOutcomes(node.initializer).flatMap(template => keysInTemplate(template, keyInputs)));
    } else if (ts.isPropertyAssignment(node) && KEY_FIELD.test(node.name.getText())) {
      // A `success` may also be a value of the server's or an icon.
      keys.push(...codeOutcomes(node.initializer).filter(text => /[a-z]/.test(text) && !text.includes('--')));
    }
    ts.forEachChild(node, visit);
  };
  visit(ts.createSourceFile('', code, ts.ScriptTarget.Latest, true));
  return keys;
}

export function keysUsedIn(file, source, keyInputs) {
  const byShape = file.startsWith('src/app/api/')
    ? []
    : PATTERNS.flatMap(pattern => [...source.matchAll(pattern)].map(({ groups }) => groups.key));
  const byPlace = file.endsWith('.html') ? keysInTemplate(source, keyInputs) : keysInCode(source, keyInputs);
  return [...byShape, ...byPlace].filter(key => key && !NOT_KEYS.has(key));
}
