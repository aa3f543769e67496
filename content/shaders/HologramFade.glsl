// Beams the picture away from the top: `_Fade` 0 is the picture, 1 nothing, and between them lies a band of hologram.
// blend: alpha
#include "Hologram.glsl"
#ifndef VERTEX
uniform float _Fade; // = 0.45
uniform float _Band; // = 0.45

vec4 effect(vec2 uv) {
    float band = max(_Band, 0.001);
    float gone = clamp((uv.y - 1.0 + _Fade * (1.0 + band)) / band, 0.0, 1.0);
    return mix(picture(uv), hologram(uv), smoothstep(0.0, 0.3, gone)) * (1.0 - smoothstep(0.6, 1.0, gone));
}
#endif
