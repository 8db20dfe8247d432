/** Lets what the page shows at first fade, now that there is something to see. */
export function removeSplash(): void {
  const splash = document.getElementById('logo');
  splash?.classList.add('gone');
  splash?.addEventListener('transitionend', () => splash.remove());
}
