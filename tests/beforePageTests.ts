import { vi } from 'vitest';
import { reaction } from '#engine/reactionTime';
import { setPace } from './pace';

// These pages do not draw their screen. Tests that read pixels draw into a texture, which still works.
setPace({ draws: 'offscreen', speed: 1, pause: 0 });

// A long timeout for waits. Only tests that fail wait until its end.
const PATIENCE = 60_000;
const { waitFor, waitUntil } = vi;
vi.waitFor = (check, options) => waitFor(check, { timeout: PATIENCE, ...(options as object) });
vi.waitUntil = (check, options) => waitUntil(check, { timeout: PATIENCE, ...(options as object) });

// Lets tests tap new nodes at once. The game otherwise ignores taps on nodes that have just appeared.
reaction.time = Number.NEGATIVE_INFINITY;
