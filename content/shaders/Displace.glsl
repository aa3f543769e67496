// The picture seen through water: waves run over it, and a map's red and green may push it further.
// blend: alpha
#include "Effect.glsl"
#ifndef VERTEX
uniform float _Strength; // = 5
uniform float _WaveLength; // = 70
uniform float _Speed; // = 0.6
uniform sampler2D _Map;
uniform float _MapStrength;

vec4 effect(vec2 uv) {
    vec2 phase = uv.yx * pictureSize().yx / max(_WaveLength, 1.0) + fract(_Time * _Speed);
    vec2 push = sin(phase * TURN) * _Strength + (textureLod(_Map, uv, 0.0).rg * 2.0 - 1.0) * _MapStrength;
    return picture(uv + push / pictureSize());
}
#endif
