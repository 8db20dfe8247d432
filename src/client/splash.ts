/** Fades out the splash image, which the page shows at first, and removes it. */
export function removeSplash(): void {
  const splash = document.getElementById('logo');
  splash?.classList.add('gone');
  splash?.addEventListener('transitionend', () => splash.remove());
}
