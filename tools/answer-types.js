/*
 * Compiles the operation tables and walks their syntax trees, pairing each request with its answer
 * type, to be read with the checker returned beside it.
 */
import ts from 'typescript';
import { filesIn } from './steps.js';

/** The type of every operation's answer, as the compiler sees it. A request is its verb and path. */
export function readAnswerTypes() {
  const tables = filesIn('src/app/api')
    .filter(file => file.endsWith('.operations.ts'))
    .sort();
  const program = ts.createProgram(tables, {
    strict: true,
    target: ts.ScriptTarget.ES2022,
    module: ts.ModuleKind.Preserve,
    lib: ['lib.es2022.d.ts'],
    types: [],
  });
  const checker = program.getTypeChecker();

  const answers = [];

  function describe(node) {
    if (!ts.isCallExpression(node)) {
      return ts.forEachChild(node, describe);
    }
    const operation = checker.getTypeAtLocation(node);
    // Only a literal type has a `value`; a path typed as plain string leaves the call out.
    const path = node.arguments[0] && checker.getTypeAtLocation(node.arguments[0]).value;
    const verb = /^(GET|POST|PUT|PATCH|DELETE)\b/.exec(node.getText())?.[0];
    if (operation.symbol?.name === 'Operation' && verb && path) {
      answers.push({ request: `${verb} ${path}`, type: checker.getTypeArguments(operation)[1] });
    }
    // `forEachChild` stops at a truthy result, so undefined lets the walk reach the next sibling.
    return undefined;
  }

  tables.forEach(table => describe(program.getSourceFile(table)));
  return { checker, answers };
}
