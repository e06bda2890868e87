/** Nested so deeply that an engine can read it, but not write it again. Newer ones write everything: then none. */
export const UNWRITABLE = [`${'['.repeat(1e5)}${']'.repeat(1e5)}`].filter(json => {
  try {
    JSON.stringify(JSON.parse(json));
    return false;
  } catch {
    return true;
  }
});
