// The picture as a hologram.
// blend: alpha
#include "Hologram.glsl"
#ifndef VERTEX
vec4 effect(vec2 uv) { return hologram(uv); }
#endif
