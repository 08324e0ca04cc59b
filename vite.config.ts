import { defineConfig } from 'vite'
import { classicBundle, inlineHeadScripts } from './tools/classic-page.ts'

export default defineConfig({
  base: './',
  plugins: [classicBundle(), inlineHeadScripts()],
  build: {
    target: 'chrome89',
    // Safari knows some styles only by an older name.
    cssTarget: ['chrome89', 'safari15', 'firefox115'],
    modulePreload: false,
    cssCodeSplit: false,
    // The content policy admits fonts as files only.
    assetsInlineLimit: 0,
    license: { fileName: 'licenses/packages.md' },
    // The whole story is one script on purpose.
    chunkSizeWarningLimit: 4000,
    rolldownOptions: {
      output: { format: 'iife', entryFileNames: 'game.js', assetFileNames: 'look/[name][extname]' },
    },
  },
  preview: { host: '127.0.0.1' },
})
