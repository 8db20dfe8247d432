import { setPace } from './pace';

// Nobody looks at the screen of these pages. A test that reads pixels draws into a texture, which is painted.
setPace({ draws: 'offscreen', speed: 1, pause: 0 });
