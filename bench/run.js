/** Node 20 can't run TypeScript by itself. */
import { runnerImport } from 'vite'

await runnerImport('./bench/budgets.ts')
