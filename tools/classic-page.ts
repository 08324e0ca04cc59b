/** Makes the built page one that opens from the disk, where browsers refuse module scripts and cross-origin loads. */
import { resolve } from 'node:path'
import { build, type Plugin, type ResolvedConfig } from 'vite'

const HEAD_SCRIPT = /<script data-inline="(.+?)"><\/script>/g

/** Compiles each `<script data-inline="source">` on its own and writes it into the page, so that it runs whatever becomes of the bundle. */
export function inlineHeadScripts(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'inline-head-scripts',
    configResolved(resolved) {
      config = resolved
    },
    transformIndexHtml: {
      order: 'post',
      async handler(html) {
        let page = html
        for (const [tag, source = ''] of html.matchAll(HEAD_SCRIPT)) {
          const code = await compile(source, config)
          page = page.replace(tag, () => `<script>${code}</script>`)
        }
        return page
      },
    },
  }
}

export function classicBundle(): Plugin {
  return {
    name: 'classic-bundle',
    // Of an error in a script on the disk, the page learns only "Script error.". The recovery screen needs the real one.
    banner: 'try {',
    footer: `} catch (error) {
      console.error(error)
      window.dispatchEvent(new window.ErrorEvent('error', { error, message: String(error) }))
    }`,
    transformIndexHtml: {
      order: 'post',
      handler: (html) => html.replace('type="module" crossorigin', 'defer').replaceAll(' crossorigin', ''),
    },
  }
}

async function compile(source: string, config: ResolvedConfig): Promise<string> {
  const built = await build({
    configFile: false,
    root: config.root,
    publicDir: false,
    logLevel: 'warn',
    build: {
      write: false,
      target: config.build.target,
      // The minifier would rewrite the feature check in syntax that the web views it is meant for cannot read.
      minify: false,
      rolldownOptions: { input: resolve(config.root, source), output: { format: 'iife', comments: false } },
    },
  })
  if (!('output' in built)) throw new Error(`${source} did not compile to one script`)
  return built.output[0].code
}
