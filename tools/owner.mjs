// npm run owner: makes the password that opens the administration.
import { fileURLToPath } from 'node:url';
import { installPackages, ROOT } from './packages.mjs';

process.chdir(fileURLToPath(ROOT));
installPackages();

/**
 * Imported only now, because a static import would be resolved before installPackages has run.
 */
const { register } = await import('tsx/esm/api');
// From here on Node can load the TypeScript files below, so this has to come before them.
register();
const { readSettings } = await import('../server/settings.ts');
const { setNewPassword } = await import('../server/rules/owner_lock.ts');
const password = setNewPassword(readSettings(process.env).dataFolder);
console.log(`\nThe owner's password, shown only now:\n\n    ${password}\n`);
console.log('Keep it safe. A server that runs takes it when it is started again.');
