/*
 * Draws a node with a colored halo in two steps. `apply` first blurs the input into a texture
 * borrowed from the pool, then runs the shader, which puts the sharp input over the colored blur.
 */
import { BlurFilter, Color, Filter, type FilterSystem, GlProgram, Texture, TexturePool } from 'pixi.js';

type RenderSurface = Parameters<Filter['apply']>[2];

/**
 * The offset is subtracted from the place that is read, which moves the halo the other way: with
 * an offset of 4, the pixel at 10 shows the halo from 6.
 */
const VERTEX = `
in vec2 aPosition;
out vec2 vTextureCoord;
out vec2 vHaloCoord;
uniform vec2 uOffset;
uniform vec4 uInputSize;
uniform vec4 uOutputFrame;
uniform vec4 uOutputTexture;
void main() {
  vec2 place = aPosition * uOutputFrame.zw + uOutputFrame.xy;
  place.x = place.x * 2.0 / uOutputTexture.x - 1.0;
  place.y = place.y * 2.0 * uOutputTexture.z / uOutputTexture.y - uOutputTexture.z;
  gl_Position = vec4(place, 0.0, 1.0);
  vTextureCoord = aPosition * uOutputFrame.zw * uInputSize.zw;
  vHaloCoord = vTextureCoord - uOffset * uInputSize.zw;
}`;

/**
 * Doubles the blurred alpha, so 0.3 becomes 0.6 and anything from 0.5 is full. The factor `1.0 -
 * shape.a` keeps the halo out of opaque pixels.
 */
const FRAGMENT = `
in vec2 vTextureCoord;
in vec2 vHaloCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform sampler2D uHalo;
uniform vec3 uColor;
void main() {
  vec4 shape = texture(uTexture, vTextureCoord);
  float halo = min(1.0, 2.0 * texture(uHalo, vHaloCoord).a);
  finalColor = shape + vec4(uColor, 1.0) * halo * (1.0 - shape.a);
}`;

/** Draws a glow of one color behind a node. */
export class GlowFilter extends Filter {
  private readonly halo: BlurFilter;

  /**
   * The padding makes room for the halo outside the node: a blur of 10 and an offset of 4 give 24
   * pixels.
   */
  constructor(color: string | number, blur = 10, offsetX = 0, offsetY = 0) {
    const [red, green, blue] = new Color(color).toArray();
    super({
      glProgram: GlProgram.from({ vertex: VERTEX, fragment: FRAGMENT, name: 'glow' }),
      resources: {
        glow: {
          uColor: { value: new Float32Array([red, green, blue]), type: 'vec3<f32>' },
          uOffset: { value: new Float32Array([offsetX, offsetY]), type: 'vec2<f32>' },
        },
        uHalo: Texture.EMPTY.source,
      },
      padding: blur * 2 + Math.max(Math.abs(offsetX), Math.abs(offsetY)),
    });
    // `quality` is the number of blur passes. A third pass would overwrite the input texture, which `apply` still
    // needs.
    this.halo = new BlurFilter({ strength: blur, quality: 2, kernelSize: 9 });
  }

  override apply(system: FilterSystem, input: Texture, output: RenderSurface, clear: boolean): void {
    const halo = TexturePool.getSameSizeTexture(input);
    // Clears the target, because a pooled texture may still hold pixels of an earlier use.
    this.halo.apply(system, input, halo, true);
    this.resources.uHalo = halo.source;
    system.applyFilter(this, input, output, clear);
    // Must come after `applyFilter`, which still reads the halo.
    TexturePool.returnTexture(halo);
  }
}
