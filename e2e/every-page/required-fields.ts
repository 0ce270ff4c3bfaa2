import type { Page } from '@playwright/test';
import type { Type } from 'typescript';

/** From now on the server's answers reach this page with only the fields that their types require. */
export async function keepRequiredFields(page: Page): Promise<void> {
  // The compiler takes a while to load, and only this needs it.
  const { default: ts } = await import('typescript');
  const { checker, answers } = (await import('../../tools/answer-types.js')).readAnswerTypes();
  const membersOf = (type: Type) => (type.isUnion() ? type.types : [type]);
  const admits = (type: Type, flag: number) => membersOf(type).some(({ flags }) => flags & flag);

  function strip(value: unknown, declared: Type): unknown {
    const type = checker.getNonNullableType(declared);
    if (Array.isArray(value)) {
      const element = type.getNumberIndexType();
      return element ? value.map(one => strip(one, element)) : value;
    }
    if (!value || typeof value !== 'object' || !membersOf(type).some(one => one.getProperties().length)) {
      return value;
    }
    const fields = Object.entries(value).flatMap(([name, field]) => {
      // Of a union, what any member requires.
      const required = membersOf(type)
        .flatMap(member => member.getProperty(name) ?? [])
        .map(symbol => checker.getTypeOfSymbol(symbol))
        .find(one => !admits(one, ts.TypeFlags.Undefined));
      return required ? [[name, admits(required, ts.TypeFlags.Null) ? null : strip(field, required)]] : [];
    });
    return Object.fromEntries(fields);
  }

  const operations = answers
    .map(({ request, type }) => ({ type, pattern: new RegExp(`^${request.replace(/\{\w+\}/g, '[^/]+')}$`) }))
    // "/streams/subscribed" before "/streams/{streamId}".
    .sort((one, other) => one.pattern.source.split('[').length - other.pattern.source.split('[').length);

  await page.route(/\.localhost:3000\/rest\/(?!media)/, async route => {
    const { host, pathname, search } = new URL(route.request().url());
    const request = `${route.request().method()} ${pathname}`;
    const operation = operations.find(({ pattern }) => pattern.test(request));
    // Only browsers know that every name below "localhost" is this machine.
    const url = `http://localhost:3000${pathname}${search}`;
    const response = await route.fetch({ url, headers: { ...route.request().headers(), host } });
    const isRecord = response.ok() && response.headers()['content-type']?.includes('json');
    const text = isRecord && (await response.text());
    await route.fulfill({
      response,
      ...(text && operation && { json: strip(JSON.parse(text), operation.type) }),
    });
  });
}
