import { closeButton, popupWindow } from '../../commonUI/windowParts';

/** A pop-up's window whose close button is `btnBack`. */
export function titled(title: string) {
  const [paper, heading] = popupWindow(title);
  const back = { ...closeButton, props: { ...closeButton.props, var: 'btnBack' } } as const;
  return [paper, heading, back] as const;
}
