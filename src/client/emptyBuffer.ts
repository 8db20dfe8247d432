/**
 * protobufjs reads Node's `Buffer.prototype`, and catches the error if there is none. Chromium then parses the game's
 * whole script again to find the error's line, which takes 80 ms, and longer on phones. With this object, there is no
 * error, and protobufjs still sees that `Buffer` is missing.
 */
Object.assign(window, { Buffer: { prototype: {} } });
