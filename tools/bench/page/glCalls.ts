/** The functions of WebGL that draw, and those that bring a texture to the graphics card. */
export const DRAWS = ['drawElements', 'drawElementsInstanced', 'drawArrays', 'drawArraysInstanced'];
export const UPLOADS = ['texImage2D', 'texSubImage2D'];
