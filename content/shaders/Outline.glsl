// The picture's shape, grown and in one colour: behind the content it is a sticker's rim.
// blend: alpha
#include "Effect.glsl"
#ifndef VERTEX
uniform vec4 _Color; // = 1 1 1 1
uniform float _Width; // = 6

vec4 effect(vec2 uv) {
    vec2 reach = _Width / pictureSize();
    float cover = picture(uv).a;
    // The inner ring finds what is thinner than the outline.
    for (int i = 0; i < 24; i++)
        cover = max(cover, picture(uv + heading(float(i) * TURN / 24.0) * reach).a);
    for (int i = 0; i < 12; i++)
        cover = max(cover, picture(uv + heading((float(i) + 0.5) * TURN / 12.0) * reach * 0.55).a);
    return vec4(_Color.rgb, 1.0) * (_Color.a * smoothstep(0.35, 0.85, cover)); // a soft shadow gets no rim
}
#endif
