/** WebGL functions that draw, and those that upload a texture to the graphics card. */
export const DRAWS = ['drawElements', 'drawElementsInstanced', 'drawArrays', 'drawArraysInstanced'];
export const UPLOADS = ['texImage2D', 'texSubImage2D'];
