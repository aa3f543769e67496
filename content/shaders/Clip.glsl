// What the masks of a layer's run leave of a pixel, from 0 to 1. For fragment shaders.
// keywords: _UNCLIPPED
uniform vec4 _ClipRect, _RoundClipRect;
uniform float _ClipRadius;

float unclipped(vec2 place) {
#ifdef _UNCLIPPED
    return 1.0;
#endif
    vec2 beyond = max(_ClipRect.xy - place, place - _ClipRect.zw);
    vec2 q = max(_RoundClipRect.xy - place, place - _RoundClipRect.zw) + _ClipRadius;
    float outside = max(max(beyond.x, beyond.y), min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - _ClipRadius);
    return clamp(0.5 - outside / max(length(dFdx(place)), 1e-6), 0.0, 1.0);
}
