import type { SecureStorage } from './shell-plugins';

/** The operations of the shell's native plugin; `get` and `remove` fail for a key without an entry. */
interface SecureStoragePlugin {
  keys(): Promise<{ value: string[] }>;
  get(entry: { key: string }): Promise<{ value: string }>;
  set(entry: { key: string; value: string }): Promise<unknown>;
  remove(entry: { key: string }): Promise<unknown>;
}

export const browserStorage: SecureStorage = {
  get: async key => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  remove: async key => localStorage.removeItem(key),
};

const load = async () => {
  const { registerPlugin } = await import('@capacitor/core');
  // Wrapped, because a plugin must not be a promise's own value.
  return { plugin: registerPlugin<SecureStoragePlugin>('SecureStoragePlugin') };
};
let loaded: ReturnType<typeof load> | undefined;

async function findPlugin(key: string) {
  const { plugin } = await (loaded ??= load());
  const { value: keys } = await plugin.keys();
  return { plugin, exists: keys.includes(key) };
}

export const nativeStorage: SecureStorage = {
  async get(key) {
    const { plugin, exists } = await findPlugin(key);
    return exists ? (await plugin.get({ key })).value : null;
  },
  async set(key, value) {
    const { plugin } = await findPlugin(key);
    await plugin.set({ key, value });
  },
  async remove(key) {
    const { plugin, exists } = await findPlugin(key);
    if (exists) {
      await plugin.remove({ key });
    }
  },
};
