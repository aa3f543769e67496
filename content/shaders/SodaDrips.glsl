// A toy that slides down by _UVOffset.y metres: soda running off a pillar.
#ifdef VERTEX
uniform vec4 _UVOffset;

mat4 modelSlidDown() {
    mat4 m = model();
    m[3].y -= _UVOffset.y;
    return m;
}
#define model modelSlidDown
#endif
#include "Toy.glsl"
