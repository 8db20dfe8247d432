/**
 * protobufjs reads `Buffer.prototype`, which only Node has, and catches the error in browsers. To find the error's line,
 * Chromium parses the game's whole script again, which takes 80 ms, and longer on phones. This object prevents the error,
 * and protobufjs still sees that there is no real `Buffer`.
 */
Object.assign(window, { Buffer: { prototype: {} } });
