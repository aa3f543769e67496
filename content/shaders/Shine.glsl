// Only a gleam, cut to the picture's shape: for a layer in front. It stands at `_Position` and moves on by `_Speed`
// crossings a second, resting for `_Pause` crossings between two.
// blend: alpha
#include "Effect.glsl"
#ifndef VERTEX
uniform vec4 _Color; // = 1 1 1 0.75
uniform float _Width; // = 0.16
uniform float _Angle; // = 25
uniform float _Position; // = 0.5
uniform float _Speed; // = 1
uniform float _Pause; // = 1.5

vec4 effect(vec2 uv) {
    vec2 size = pictureSize(), way = heading(radians(-_Angle));
    float along = dot((uv - 0.5) * size, way) / dot(abs(way), size);
    float width = max(_Width, 0.001);
    float reached = mod(_Position + _Time * _Speed, 1.001 + _Pause);
    float ahead = (along - (reached - 0.5) * (1.0 + 2.4 * width)) / width;
    float gleam = smoothstep(0.0, 0.1, 0.5 - abs(ahead)) + smoothstep(0.0, 0.1, 0.18 - abs(ahead + 0.9));
    return vec4(_Color.rgb, 1.0) * (_Color.a * gleam * smoothstep(0.3, 1.0, picture(uv).a));
}
#endif
