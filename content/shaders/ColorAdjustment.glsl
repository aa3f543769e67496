// The picture in other colours: the hue turned by degrees, then saturation, contrast, brightness and a tint.
// blend: alpha
#include "Effect.glsl"
#ifndef VERTEX
uniform float _Hue, _Brightness;
uniform float _Saturation, _Contrast; // = 1
uniform vec4 _Color; // = 1 1 1 1
uniform float _Invert;

vec4 effect(vec2 uv) {
    const vec3 Grey = vec3(0.57735027);
    vec4 seen = straight(picture(uv));
    vec2 turn = heading(radians(_Hue));
    vec3 c = seen.rgb * turn.x + cross(Grey, seen.rgb) * turn.y + Grey * dot(Grey, seen.rgb) * (1.0 - turn.x);
    c = mix(vec3(luminance(c)), c, _Saturation);
    c = clamp((c - 0.5) * _Contrast + 0.5 + _Brightness, 0.0, 1.0);
    return vec4(mix(c, 1.0 - c, _Invert) * _Color.rgb, 1.0) * (seen.a * _Color.a);
}
#endif
