// Repaints a picture's red, green and blue with three colours that DsImage puts into the vertices.
// blend: alpha
#include "Layer.glsl"
#ifndef VERTEX
uniform sampler2D _MainTex;

vec4 paint() {
    vec4 share = straight(texture(_MainTex, v_uv0.xy, -0.5));
    vec3 green = vec3(v_uv0.zw, v_uv1.w), blue = v_uv1.xyz;
    // Where channels overlap they are averaged, so that white doesn't glare; what is dark stays dark.
    vec3 mixed = (v_colour.rgb * share.r + green * share.g + blue * share.b) / max(share.r + share.g + share.b, 1.0);
    return vec4(mixed, share.a * v_colour.a);
}
#endif
