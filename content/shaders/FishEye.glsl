// A round lens over the picture: it swells the middle, or with a negative strength pinches it.
// blend: alpha
#include "Effect.glsl"
#ifndef VERTEX
uniform float _Strength; // = 0.5
uniform float _Radius; // = 1
uniform vec4 _Center; // = 0.5 0.5 0 0

vec4 effect(vec2 uv) {
    vec2 size = pictureSize(), way = uv - _Center.xy;
    float radius = max(_Radius * 0.5 * min(size.x, size.y), 1.0);
    float depth = max(1.0 - dot(way * size, way * size) / (radius * radius), 0.0);
    return picture(_Center.xy + way * (1.0 - _Strength * depth));
}
#endif
