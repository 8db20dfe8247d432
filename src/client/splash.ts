/** Takes away what the page shows until there is something to see. */
export function removeSplash(): void {
  document.getElementById('logo')?.remove();
}
