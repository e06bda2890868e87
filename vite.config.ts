import { defineConfig } from 'vite';

export default defineConfig({
  // Relative addresses: the same build serves from / and from /play/.
  base: './',
  build: {
    target: 'es2022',
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 1200,
    rollupOptions: { input: { index: 'index.html', world: 'world.html', preview: 'preview.html' } },
  },
});
