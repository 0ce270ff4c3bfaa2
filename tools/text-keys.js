/** Finds the keys of texts that a source file uses. */
import { parseTemplate } from '@angular/compiler';
import { readFileSync } from 'node:fs';
import ts from 'typescript';

/** Words in lower_snake_case are keys wherever they stand, except these. */
const NOT_KEYS = new Set(readFileSync('tools/not-texts.txt', 'utf8').split('\n'));
const PATTERNS = [
  /(['"])(?<key>[a-z][a-z0-9]*(?:_[a-z0-9]+)+)\1/g,
  /\btrelvaTranslateMsgfmt\b[^>]*>\s*(?<key>[\w.:-]+)\s*</g,
];
/** Any other word is a key where it is translated, or stands in a field that is known to hold one. */
const TRANSLATING_CALL = /\btranslat\w*\.(instant|get|stream)$/i;
const KEY_FIELD =
  /^(success|failure|errorMessage|(\w+B|b)uttonText|labelText|(title|label|text|message)Key)$/;

/** The strings that an expression of a template can come to. */
function templateOutcomes(node) {
  const ways = node.trueExp
    ? [node.trueExp, node.falseExp]
    : ['??', '||'].includes(node.operation)
      ? [node.left, node.right]
      : node.expression && [node.expression];
  return ways ? ways.flatMap(templateOutcomes) : typeof node.value === 'string' ? [node.value] : [];
}

function keysInTemplate(template) {
  const keys = [];
  const seen = new Set();
  const visit = node => {
    if (node && typeof node === 'object' && !seen.has(node)) {
      seen.add(node);
      if (node.name === 'translate' && node.exp) {
        keys.push(...templateOutcomes(node.exp));
      }
      Object.entries(node).forEach(([name, child]) => /span$/i.test(name) || visit(child));
    }
  };
  visit(parseTemplate(template, '').nodes);
  return keys;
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

function keysInCode(code) {
  const keys = [];
  const visit = node => {
    if (ts.isCallExpression(node) && node.arguments[0] && TRANSLATING_CALL.test(node.expression.getText())) {
      keys.push(...codeOutcomes(node.arguments[0]));
    } else if (ts.isPropertyAssignment(node) && node.name.getText() === 'template') {
      keys.push(...codeOutcomes(node.initializer).flatMap(keysInTemplate));
    } else if (ts.isPropertyAssignment(node) && KEY_FIELD.test(node.name.getText())) {
      // A `success` may also be a value of the server's or an icon.
      keys.push(...codeOutcomes(node.initializer).filter(text => /[a-z]/.test(text) && !text.includes('--')));
    }
    ts.forEachChild(node, visit);
  };
  visit(ts.createSourceFile('', code, ts.ScriptTarget.Latest, true));
  return keys;
}

export function keysUsedIn(file, source) {
  const byShape = file.startsWith('src/app/api/')
    ? []
    : PATTERNS.flatMap(pattern => [...source.matchAll(pattern)].map(({ groups }) => groups.key));
  const byPlace = file.endsWith('.html') ? keysInTemplate(source) : keysInCode(source);
  return [...byShape.filter(key => !NOT_KEYS.has(key)), ...byPlace].filter(Boolean);
}
