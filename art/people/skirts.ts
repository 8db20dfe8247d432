import { TONES, type Tone } from '../colour';
import { stroke } from '../svg';
import { bow } from './bow';
import { both, part } from './draw';

const waist = (tone: Tone) =>
  part('M158 332 C180 340 220 340 242 332 L243 346 C220 354 180 354 157 346 Z', tone);
const waistband = (tone: Tone) => part('M158 332 L242 332 L243 346 L157 346 Z', tone);
const seat = (tone: Tone) =>
  part(
    'M158 338 C156 356 155 372 155 388 C170 398 188 398 200 386 C212 398 230 398 245 388 C245 372 244 356 242 338 Z',
    tone,
  );

const frill = (y: number, half: number, tone: Tone, paint?: string[]) => {
  const left = 200 - half;
  const right = 200 + half;
  const step = half / 3;
  const waves = Array.from({ length: 6 }, (_, i) => `q${-step / 2} ${i % 2 ? 14 : 10} ${-step} 0`).join(' ');
  return part(`M${left + 14} ${y - 36} L${right - 14} ${y - 36} L${right} ${y} ${waves} Z`, tone, paint);
};

interface Skirt {
  /** Round the hips and whatever hangs from them. */
  hips(tone: Tone, accent: Tone): string;
  /** Over the left leg, for trousers. */
  leg?(tone: Tone, accent: Tone): string;
}

const STYLES = {
  ruffle: {
    hips: (tone, accent) =>
      part(
        'M160 340 C146 372 128 402 116 432 C126 446 136 436 146 444 C158 452 168 440 180 446 C192 454 208 454 220 446 C232 440 242 452 254 444 C264 436 274 446 284 432 C272 402 254 372 240 340 Z',
        accent,
        ['#fff', accent.light],
      ) +
      part(
        'M160 338 C148 366 132 390 122 416 C134 428 142 418 152 425 C164 433 172 422 184 428 C194 434 206 434 216 428 C228 422 236 433 248 425 C258 418 266 428 278 416 C268 390 252 366 240 338 Z',
        tone,
      ) +
      stroke(
        'M172 352 C166 376 160 396 154 414 M200 354 L200 420 M228 352 C234 376 240 396 246 414',
        tone.line,
        2,
        0.3,
      ) +
      waist(accent),
  },
  pleated: {
    hips: (tone, accent) =>
      part(
        'M160 336 L130 410 L148 418 L164 412 L182 420 L200 414 L218 420 L236 412 L252 418 L270 410 L240 336 Z',
        tone,
      ) +
      stroke(
        'M170 350 L148 414 M185 350 L178 416 M200 350 L200 412 M215 350 L222 416 M230 350 L252 414',
        tone.line,
        2,
        0.4,
      ) +
      stroke(
        'M136 400 L152 406 L166 401 L183 408 L200 402 L217 408 L234 401 L248 406 L264 400',
        '#fff',
        3.5,
        0.8,
      ) +
      waistband(accent),
  },
  layered: {
    hips: (tone, accent) =>
      frill(462, 94, tone, [tone.light, tone.base]) +
      frill(428, 78, accent, ['#fff', accent.light]) +
      frill(394, 62, tone) +
      waist(accent) +
      bow(200, 346, accent, 0.5),
  },
  petals: {
    hips: (tone, accent) => {
      const petal = (x: number, bend: number, light: boolean) =>
        part(
          `M${200 + (x - 200) * 0.3} 340 C${x - 34 + bend} 380 ${x - 26 + bend} 430 ${x + bend} 446 C${x + 26 + bend} 430 ${x + 34 + bend} 380 ${200 + (x - 200) * 0.3 + 6} 340 Z`,
          light ? accent : tone,
          light ? ['#fff', accent.light] : undefined,
        );
      return (
        both(petal(150, -10, true) + petal(128, 4, false)) +
        petal(200, 0, true) +
        both(petal(174, -4, false)) +
        waist(accent)
      );
    },
  },
  gown: {
    hips: (tone, accent) =>
      part(
        'M160 338 C146 390 116 450 102 506 C120 522 136 510 152 518 C168 526 184 514 200 520 C216 526 232 514 248 518 C264 510 280 522 298 506 C284 450 254 390 240 338 Z',
        tone,
      ) +
      stroke(
        'M176 360 C168 410 152 460 142 506 M200 362 L200 512 M224 360 C232 410 248 460 258 506',
        tone.line,
        2,
        0.28,
      ) +
      stroke(
        'M108 494 C124 508 138 498 153 505 C169 513 185 501 200 507 C215 501 231 513 247 505 C262 498 276 508 292 494',
        '#fff',
        5,
        0.85,
      ) +
      waist(accent) +
      bow(200, 344, accent, 0.6),
  },
  mermaid: {
    hips: (tone, accent) =>
      part(
        'M154 470 C132 484 118 500 112 514 C130 526 146 512 164 520 C182 528 218 528 236 520 C254 512 270 526 288 514 C282 500 268 484 246 470 Z',
        accent,
        ['#fff', accent.light],
      ) +
      part(
        'M160 338 C150 370 148 400 154 430 C158 456 150 476 140 492 C176 504 224 504 260 492 C250 476 242 456 246 430 C252 400 250 370 240 338 Z',
        tone,
      ) +
      stroke(
        'M168 376 C176 384 184 384 192 376 C200 384 208 384 216 376 C222 382 230 382 236 376 M164 412 C172 420 182 420 190 412 C198 420 208 420 216 412 C224 420 230 420 238 412',
        '#fff',
        2.6,
        0.6,
      ) +
      waist(accent),
  },
  overall: {
    hips: (tone, accent) =>
      part('M160 338 C148 370 138 396 132 424 C170 440 230 440 268 424 C262 396 252 370 240 338 Z', tone) +
      stroke('M138 414 C174 428 226 428 262 414', accent.base, 5) +
      both(part('M156 372 H178 V388 C178 394 156 394 156 388 Z', accent)) +
      waistband(accent),
  },
  trousers: {
    hips: (tone, accent) => seat(tone) + waist(accent),
    leg: (tone, accent) =>
      part(
        'M156 370 C155 400 157 440 158 474 C170 480 188 480 198 474 L200 380 C190 372 170 366 156 370 Z',
        tone,
      ) + stroke('M160 466 C172 472 186 472 197 467', accent.base, 5),
  },
  shorts: {
    hips: (tone, accent) => seat(tone) + waist(accent),
    leg: (tone, accent) =>
      part(
        'M156 370 C154 390 152 406 151 420 C166 428 186 428 199 420 L200 380 C190 372 170 366 156 370 Z',
        tone,
      ) + stroke('M153 412 C166 419 186 419 198 412', accent.base, 5),
  },
  baggy: {
    hips: (tone, accent) => seat(tone) + waist(accent),
    leg: (tone, accent) =>
      part(
        'M156 368 C138 396 138 436 152 464 C150 472 156 480 164 482 L194 482 C200 478 202 472 199 464 L200 380 C190 372 170 366 156 368 Z',
        tone,
      ) +
      stroke('M154 400 C150 424 154 444 162 460 M182 398 C186 424 186 444 184 460', tone.line, 2, 0.3) +
      stroke('M158 472 C170 478 188 478 198 472', accent.base, 7),
  },
} satisfies Record<string, Skirt>;

export type SkirtName = keyof typeof STYLES;
export const SKIRTS = Object.keys(STYLES) as SkirtName[];

export const skirt = (style: SkirtName): Skirt => STYLES[style];

/** Over the left foot. */
const SHOE_STYLES = {
  strap: (tone: Tone) =>
    part(
      'M164 506 C160 524 150 530 150 540 C152 550 190 550 198 542 C200 530 197 516 196 506 C188 516 172 516 164 506 Z',
      tone,
    ) +
    stroke('M164 516 C174 524 188 524 197 516', tone.line, 3, 0.7) +
    stroke('M164 534 h10', '#fff', 5, 0.55),
  boots: (tone: Tone) =>
    part(
      'M162 466 C166 490 160 516 150 530 C146 544 152 550 172 550 C186 550 198 550 198 542 L199 466 C188 472 174 472 162 466 Z',
      tone,
    ) + stroke('M163 474 C176 480 188 480 198 474', '#fff', 6, 0.9),
  sneakers: (tone: Tone) =>
    part(
      'M163 504 C160 520 146 526 146 538 C146 550 156 550 172 550 C188 550 198 550 198 540 L198 504 Z',
      tone,
    ) +
    stroke('M148 543 C160 547 186 547 197 543', '#fff', 5) +
    stroke('M166 520 L178 524 M164 527 L176 531', '#fff', 3),
  heels: (tone: Tone) =>
    part(
      'M166 512 C162 524 152 532 150 544 C154 552 176 552 186 546 L190 552 H198 L197 510 C190 528 174 530 166 512 Z',
      tone,
    ) + bow(176, 530, TONES.white, 0.3),
  sandals: (tone: Tone) =>
    part('M150 540 C152 550 190 552 199 544 L198 536 C184 544 162 544 150 540 Z', tone) +
    stroke('M158 540 C166 528 184 526 196 534 M166 516 C176 522 188 522 197 516 M182 518 V536', tone.dark, 5),
};

export type ShoeName = keyof typeof SHOE_STYLES;
export const SHOES = Object.keys(SHOE_STYLES) as ShoeName[];

export const shoe = (style: ShoeName, tone: Tone) => SHOE_STYLES[style](tone);
