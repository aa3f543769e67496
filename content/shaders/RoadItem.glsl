// The picture of a reward on the road. `_Lerp` takes it from its own colours at 0 to a shape of `_Color` at 1: the flash
// when it is collected.
// blend: alpha
#include "Layer.glsl"
#ifndef VERTEX
uniform sampler2D _MainTex;
uniform vec4 _Color; // = 1 1 1 1
uniform float _Lerp;

vec4 paint() {
    vec4 c = straight(texture(_MainTex, v_uv0.xy, -0.5)) * v_colour;
    return mix(c, vec4(_Color.rgb, _Color.a * c.a), clamp(_Lerp, 0.0, 1.0));
}
#endif
