import { vi } from 'vitest';
import { reaction } from '#engine/sight';
import { setPace } from './pace';

// Nobody looks at the screen of these pages. A test that reads pixels draws into a texture, which is painted.
setPace({ draws: 'offscreen', speed: 1, pause: 0 });

// A wait ends as soon as its condition holds, so only a test that fails needs the patience.
const PATIENCE = 60_000;
const { waitFor, waitUntil } = vi;
vi.waitFor = (check, options) => waitFor(check, { timeout: PATIENCE, ...(options as object) });
vi.waitUntil = (check, options) => waitUntil(check, { timeout: PATIENCE, ...(options as object) });

// They tap as if everything had long been there.
reaction.time = Number.NEGATIVE_INFINITY;
