/*
 * Runs a page that shows the game's components in sections, with a tab for each. The section files
 * are collected at build time, and the address hash decides which one is visible: a click on a tab
 * changes the hash, and the hash change redraws the page.
 */
import { registerComponents } from '#core/component/registerComponents';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { loadFonts } from '#engine/text/fonts';
import { GalleryUI } from '#ui/gallery/GalleryUI';
import { SectionTabUI } from '#ui/gallery/SectionTabUI';

/** The default export of each file in `sections/`. */
export interface Section {
  title: string;
  make: () => Sprite;
}

const files = import.meta.glob<Section>('./sections/*.ts', { eager: true, import: 'default' });
/**
 * The file name without folder and ending becomes the key: './sections/boxes.ts' turns into
 * 'boxes'.
 */
const sections = new Map(
  Object.entries(files).map(([path, section]) => [path.replace(/^.*\/|\.ts$/g, ''), section]),
);

class SectionTab extends viewOf(SectionTabUI) {}

/** Shows one section at a time. The hash in the page's address contains its name. */
class Gallery extends viewOf(GalleryUI) {
  constructor() {
    super();
    for (const [name, { title }] of sections) {
      const tab = this.boxTabs.addChild(new SectionTab());
      tab.name = name;
      tab.button.label = title;
      tab.on(Events.CLICK, this, this.choose, [name]);
    }
    window.addEventListener('hashchange', () => this.show());
    this.show();
  }

  /**
   * Changes nothing but the hash; the hashchange listener calls show. A click on the current tab
   * leaves the hash as it is, so the section isn't built again.
   */
  private choose(name: string): void {
    location.hash = name;
  }

  private show(): void {
    // An empty or unknown hash falls back to the first section.
    const name = sections.has(location.hash.slice(1)) ? location.hash.slice(1) : [...sections.keys()][0];
    for (const tab of this.boxTabs.children as SectionTab[]) tab.button.selected = tab.name === name;
    // Loops over a copy, because disposing a child may take it out of the list being walked.
    for (const shown of [...this.boxSection.children]) shown.dispose();
    this.boxSection.addChild(sections.get(name)!.make());
  }
}

declare global {
  interface Window {
    /** The names of the sections, for tools that open each of them. */
    gallery: string[];
  }
}

// Components are registered, and the stage and fonts are ready, before the first view is built.
registerComponents();
await Promise.all([stage.start(document.body), loadFonts()]);
stage.addChild(new Gallery());
window.gallery = [...sections.keys()];
