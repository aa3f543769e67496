// The picture out of focus. Tinted dark and behind the content it is a shadow, tinted light a glow.
// blend: alpha
#include "Effect.glsl"
#ifndef VERTEX
uniform float _Radius; // = 7
uniform vec4 _Tint; // = 1 1 1 0

vec4 effect(vec2 uv) {
    const int Samples = 48;
    vec2 reach = _Radius / pictureSize();
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    // A sunflower's spiral covers the disc evenly with few samples.
    for (int i = 0; i < Samples; i++) {
        float share = (float(i) + 0.5) / float(Samples), weight = exp(-2.0 * share);
        sum += picture(uv + heading(float(i) * GOLDEN_ANGLE) * sqrt(share) * reach) * weight;
        weights += weight;
    }
    sum /= weights;
    return vec4(mix(sum.rgb, _Tint.rgb * sum.a, _Tint.a), sum.a);
}
#endif
