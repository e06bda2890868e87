// npm run build: builds the pages for a server whose user may not write here.
import { buildPages } from './build';

await buildPages();
