/** Names of the events that the engine sends. */
export const Events = {
  MOUSE_DOWN: 'mousedown',
  MOUSE_UP: 'mouseup',
  MOUSE_MOVE: 'mousemove',
  MOUSE_OVER: 'mouseover',
  MOUSE_OUT: 'mouseout',
  MOUSE_WHEEL: 'mousewheel',
  CLICK: 'click',
  /** Key events. The stage sends them with the browser's event, unless a text field has the focus. */
  KEY_DOWN: 'keydown',
  KEY_UP: 'keyup',
  /** The node was added to the stage or removed from it, directly or inside another node. */
  DISPLAY: 'display',
  UNDISPLAY: 'undisplay',
  RESIZE: 'resize',
  /** A picture or another file that the node shows has loaded. */
  LOADED: 'loaded',
  CLOSE: 'close',
  CHANGE: 'change',
  COMPLETE: 'complete',
  STOPPED: 'stopped',
  LABEL: 'label',
  START: 'start',
  END: 'end',
  FOCUS: 'focus',
  BLUR: 'blur',
  INPUT: 'input',
  ENTER: 'enter',
} as const;

export const POINTER_EVENTS: ReadonlySet<string> = new Set([
  Events.MOUSE_DOWN,
  Events.MOUSE_UP,
  Events.MOUSE_MOVE,
  Events.MOUSE_OVER,
  Events.MOUSE_OUT,
  Events.MOUSE_WHEEL,
  Events.CLICK,
]);
