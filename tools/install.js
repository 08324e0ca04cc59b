/** Installs what a fresh clone lacks: the packages and, with `--browser`, Chromium. It runs before any of them exists. */
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { findChromium } from './find-chromium.js'

/** @param {string} file */
const readJson = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {})

/** @param {string} command */
function run(command) {
  console.log(`> ${command}`)
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  return spawnSync(command, { shell: true, stdio: 'inherit', env }).status === 0
}

/** @param {string} reason */
function fail(reason) {
  console.error(reason)
  process.exit(1)
}

function hasPackages() {
  const { dependencies, devDependencies } = readJson('package.json')
  const wanted = Object.entries({ ...dependencies, ...devDependencies })
  return wanted.every(([name, version]) => readJson(`node_modules/${name}/package.json`).version === version)
}

/** Only on Debian and its kin, and only for someone who may install without being asked for a password. */
function installChromium() {
  if (!existsSync('/usr/bin/apt-get')) return
  const aptGet = `${process.getuid?.() === 0 ? '' : 'sudo -n '}apt-get -q -o DPkg::Lock::Timeout=300`
  run(`${aptGet} update`)
  const install = `${aptGet} install -y --no-install-recommends fonts-noto-cjk`
  // Older systems have only the whole browser.
  if (!run(`${install} chromium-headless-shell`)) run(`${install} chromium`)
}

if (!hasPackages() && !run('npm ci --include=dev --no-audit --no-fund')) fail('The packages could not be installed.')

if (process.argv.includes('--browser')) {
  if (!findChromium()) installChromium()
  if (!findChromium()) fail('Chromium is needed. Install it, or name its program in the setting CHROMIUM.')
}
