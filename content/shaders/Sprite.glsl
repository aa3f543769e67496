// A texture in the colours of the vertex and the material.
// blend: alpha
#include "Layer.glsl"
#ifndef VERTEX
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;
uniform vec4 _Color; // = 1 1 1 1

// Half a level sharper than the device would choose: mixing two mip-maps blurs.
vec4 paint() { return straight(texture(_MainTex, v_uv0.xy * _MainTex_ST.xy + _MainTex_ST.zw, -0.5)) * v_colour * _Color; }
#endif
