/*
 * Gives TypeScript callers the types of the JavaScript reader.
 */
import type ts from 'typescript';

export function readAnswerTypes(): { checker: ts.TypeChecker; answers: { request: string; type: ts.Type }[] };
