type Entry = Record<string, unknown>;

/** Tells the tag manager, where the host page loads one. */
export function pushToDataLayer(target: Window, entry: Entry): void {
  const { dataLayer } = target as Window & { dataLayer?: Entry[] };
  if (dataLayer) {
    dataLayer.push(entry);
  } else {
    Object.assign(target, { dataLayer: [entry] });
  }
}
