// For effects on a whole picture, such as a VoraFxMaterialLayer shows. Who includes it writes `vec4 effect(vec2 uv)`,
// multiplied by alpha. Lengths are in the picture's pixels; what reaches beyond the content needs the layer's margins.
#include "Layer.glsl"
#ifndef VERTEX
uniform sampler2D _MainTex;
uniform float _Time;

const float TURN = 6.2831853;
const float GOLDEN_ANGLE = 2.3999632;

vec2 pictureSize() { return vec2(textureSize(_MainTex, 0)); }

// Clear outside the picture, where the texture would go on with its edge.
vec4 picture(vec2 uv) {
    vec2 inside = step(vec2(0.0), uv) * step(uv, vec2(1.0));
    return textureLod(_MainTex, uv, 0.0) * (inside.x * inside.y);
}

vec2 heading(float angle) { return vec2(cos(angle), sin(angle)); }
float luminance(vec3 colour) { return dot(colour, vec3(0.2126, 0.7152, 0.0722)); }

// From 0 to 1, and the same on every device, which a sine's last digits are not.
float lot(ivec2 cell) {
    uint bits = uint(cell.x + 4096) * 374761393u + uint(cell.y + 4096) * 668265263u;
    bits = (bits ^ (bits >> 13)) * 1274126177u;
    return float(bits >> 16) / 65535.0;
}

vec4 effect(vec2 uv);
vec4 paint() { return straight(effect(v_uv0.xy)) * v_colour; }
#endif
