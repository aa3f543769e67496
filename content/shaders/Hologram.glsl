// What the two holograms share: the picture as light of one colour, in running lines, now and then torn sideways.
#include "Effect.glsl"
#ifndef VERTEX
uniform vec4 _Color; // = 0.31 0.85 1 1
uniform float _LineHeight; // = 6
uniform float _LineStrength; // = 0.45
uniform float _Speed; // = 2
uniform float _Glitch; // = 6

vec4 hologram(vec2 uv) {
    vec2 size = pictureSize();
    float tear = lot(ivec2(uv.y * size.y / 9.0, _Time * 7.0));
    vec4 seen = picture(uv + vec2(tear > 0.9 ? (tear - 0.95) * 20.0 * _Glitch / size.x : 0.0, 0.0));
    float light = luminance(straight(seen).rgb);
    float line = 0.5 + 0.5 * sin((uv.y * size.y / max(_LineHeight, 2.0) - fract(_Time * _Speed)) * TURN);
    vec3 colour = mix(_Color.rgb * (0.25 + light), vec3(1.0), smoothstep(0.7, 1.1, light));
    return vec4(colour, 1.0) * (seen.a * _Color.a * (1.0 - _LineStrength * line));
}
#endif
