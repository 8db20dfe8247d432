import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Browser } from 'playwright-core';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

const UNWANTED_FEATURES = [
  // These features start extra processes for each new window. That costs a third as much as the start of the game.
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'WebUIOmniboxFullPopup',
  'InitialWebUI',
  'PreloadTopChromeWebUI',
  'SpareRendererForSitePerProcess',
  // Playwright disables the features below itself, but Chromium only uses the last `--disable-features`, which is ours.
  'AimEnabled',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'LensOverlay',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
  'PreconnectToSearch',
];

/** Arguments for Chromium: it renders in software if there is no graphics card, and does not use the internet. */
export const BROWSER_ARGS = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  '--ignore-gpu-blocklist',
  // Only WebGL needs the graphics card that SwiftShader emulates. Everything else is faster without it.
  '--disable-gpu-compositing',
  '--disable-gpu-rasterization',
  '--disable-accelerated-2d-canvas',
  `--disable-features=${UNWANTED_FEATURES}`,
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
  '--mute-audio',
];

function find(): string | undefined {
  const { CHROMIUM } = process.env;
  if (CHROMIUM && existsSync(CHROMIUM)) return CHROMIUM;
  const found = NAMES.map((name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim()).find(
    Boolean,
  );
  return found || installedByPlaywright();
}

/** Returns the Chromium that Playwright's own command has installed, which works on every system and without root. */
function installedByPlaywright(): string | undefined {
  // Imported only here, since it takes half a second to load.
  const { chromium }: typeof import('playwright-core') = createRequire(import.meta.url)('playwright-core');
  const path = chromium.executablePath();
  return existsSync(path) ? path : undefined;
}

/** Returns the path of Chromium. If there is none, installs it with `apt-get`, which needs root. */
export function findBrowser(): string {
  let browser = find();
  if (!browser && process.getuid?.() === 0 && spawnSync('which', ['apt-get']).status === 0) {
    console.log('Installing Chromium for the tests …');
    spawnSync('apt-get', ['update', '-qq'], { stdio: 'ignore' });
    spawnSync('apt-get', ['install', '-y', '-qq', 'chromium'], {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
    browser = find();
  }
  if (!browser) {
    throw new Error(
      'No Chromium was found. Install one with: npx playwright-core install chromium\nOr set CHROMIUM to the path of one that you have.',
    );
  }
  return browser;
}

export async function launchBrowser(): Promise<Browser> {
  // Imported only here, since it takes a second to load and `findBrowser` does not need it.
  const { chromium } = await import('playwright-core');
  return chromium.launch({ executablePath: findBrowser(), args: BROWSER_ARGS });
}
