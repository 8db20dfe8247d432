/** WebGL functions that draw. */
export const DRAWS = ['drawElements', 'drawElementsInstanced', 'drawArrays', 'drawArraysInstanced'];
/** WebGL functions that upload a texture to the graphics card. */
export const UPLOADS = ['texImage2D', 'texSubImage2D'];
