import { GlProgram, Shader, UniformGroup } from 'pixi.js';

/** Written for both versions of WebGL. PixiJS replaces the words that differ in the older one. */
const vertex = `
in vec2 aPosition;
in vec2 aUV;
in vec4 aColour;
in vec4 aFlash;
in vec4 aLift;
uniform vec2 uSize;
out vec2 vUV;
out vec4 vColour;
out vec3 vFlash;
out vec3 vLift;
out float vSheet;
out float vGrey;
void main() {
  gl_Position = vec4(aPosition / uSize * 2.0 - 1.0, 0.0, 1.0);
  vUV = aUV;
  vColour = aColour;
  vFlash = aFlash.rgb;
  vec3 lift = aLift.rgb * 255.0;
  vLift = mix(lift / 128.0, exp2((lift - 128.0) / 16.0), step(128.5, lift));
  vSheet = aFlash.a * 255.0;
  vGrey = aLift.a;
}`;

const pick = (sheets: number): string =>
  Array.from({ length: sheets }, (_, i) => `${i ? 'else ' : ''}if (vSheet < ${i}.5) c = texture(uTextures[${i}], vUV);`).join('\n  ');

/**
 * The fragment shader. Brightness or a flash in one colour tints a picture, and takes a little of the other colours; only a white flash
 * covers it. Ink and faces stay visible, since a hero under constant attack must not become a red blot. Texture coordinates need high
 * precision: phones really use half precision where they may, which can't tell the pixels of a large sheet apart.
 */
const fragment = (sheets: number): string => `
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#endif
in vec2 vUV;
in vec4 vColour;
in vec3 vFlash;
in vec3 vLift;
in float vSheet;
in float vGrey;
uniform sampler2D uTextures[${sheets}];
void main() {
  vec4 c = vec4(0.0);
  ${pick(sheets)}
  float flash = max(vFlash.r, max(vFlash.g, vFlash.b));
  vec3 tint = 1.0 - 1.0 / max(vLift, vec3(1.0));
  vec3 share = 1.0 + 0.2 * tint + 0.3 * (tint - max(tint.r, max(tint.g, tint.b)) + vFlash - flash);
  vec3 lit = min(c.rgb * share, vec3(c.a));
  float whiteness = min(vFlash.r, min(vFlash.g, vFlash.b));
  lit = mix(lit, vec3(c.a), whiteness * 0.55);
  lit *= vColour.rgb;
  finalColor = vec4(mix(lit, vec3(dot(lit, vec3(0.3, 0.59, 0.11))), vGrey), c.a * vColour.a);
}`;

export interface WindowShader {
  readonly shader: Shader;
  /** Sets the size in device pixels. */
  size(width: number, height: number): void;
}

export function makeShader(sheets: number): WindowShader {
  const numbers = Int32Array.from({ length: sheets }, (_, i) => i);
  const samplers = new UniformGroup({ uTextures: { value: numbers, type: 'i32', size: sheets } });
  const window = new UniformGroup({ uSize: { value: new Float32Array(2), type: 'vec2<f32>' } });
  const shader = new Shader({
    glProgram: new GlProgram({ vertex, fragment: fragment(sheets), name: 'window' }),
    resources: { samplers, window },
  });
  return {
    shader,
    size(width, height) {
      window.uniforms.uSize[0] = width;
      window.uniforms.uSize[1] = height;
      window.update();
    },
  };
}
