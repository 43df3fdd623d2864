import { PageKeyName, TabKeyName } from './stored-keys';

/**
 * A browser that blocks its storage, or has no room left, must not stop the client: what can't be stored is held for as
 * long as the page is open.
 */
function browserStore<Key extends string>(storage: () => Storage) {
  const held = new Map<Key, string>();
  return {
    get(key: Key): string | null {
      try {
        return held.get(key) ?? storage().getItem(key);
      } catch {
        return null;
      }
    },

    set(key: Key, value: string): void {
      try {
        storage().setItem(key, value);
        held.delete(key);
      } catch (error) {
        console.warn(`"${key}" could not be kept on this device`, error);
        held.set(key, value);
      }
    },

    remove(key: Key): void {
      held.delete(key);
      try {
        storage().removeItem(key);
      } catch {
        // Blocked storage holds nothing to remove.
      }
    },
  };
}

/** The page's local storage. */
export const pageStore = browserStore<PageKeyName>(() => localStorage);

/** The page's session storage: it outlives a reload, and ends with the tab. */
export const tabStore = browserStore<TabKeyName>(() => sessionStorage);
