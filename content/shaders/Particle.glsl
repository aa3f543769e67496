// Particles: each quad turns to the camera that draws it, and is a sprite or a shape that stays sharp at any size.
// blend: premultiplied
VARYING vec4 v_colour, v_uv;
VARYING vec2 v_corner;

#ifdef VERTEX
in vec4 colour;
in vec4 uv0; // place in the texture, shape, glow
in vec4 uv1; // way from the middle to this corner; the corner from -1 to 1

void main() {
    mat4 world = model();
    vec3 spread = (_CameraRight.xyz * uv1.x + _CameraUp.xyz * uv1.y) * length(world[0].xyz);
    v_colour = colour;
    v_uv = uv0;
    v_corner = uv1.zw;
    gl_Position = _ViewProjection * (world * vec4(vertex, 1.0) + vec4(spread, 0.0));
}
#else
uniform sampler2D _MainTex;

// The numbers of ParticleLook.
const int Glow = 0, Disc = 1, Sparkle = 2, Paper = 3, Ring = 4, Puff = 5;

void main() {
    int look = int(floor(v_uv.z + 0.5));
    vec2 away = abs(v_corner);
    float radius = length(v_corner);
    float soft = max(1.0 - radius, 0.0);

    // Positive inside the shape.
    float inside = 0.96 - radius;
    if (look == Sparkle) inside = 1.0 - pow(away.x + 1e-4, 0.58) - pow(away.y + 1e-4, 0.58);
    if (look == Paper) inside = 0.2 - length(max(away - vec2(0.75, 0.38), 0.0));
    if (look == Ring) inside = 0.07 - abs(radius - 0.88);
    if (look == Puff) inside = 0.78 + 0.18 * abs(sin(atan(v_corner.y, v_corner.x + 1e-5) * 2.5)) - radius;
    float cover = clamp(inside / max(fwidth(inside), 1e-4) + 0.5, 0.0, 1.0);
    if (look == Glow) cover = soft * soft * (3.0 - 2.0 * soft);
    if (look == Sparkle) cover = max(cover, 0.5 * soft * soft);
    if (look < 0) cover = 1.0;

    vec4 paint = texture(_MainTex, v_uv.xy) * vec4(v_colour.rgb, 1.0) * (v_colour.a * cover);
    fragment = vec4(paint.rgb, paint.a * (1.0 - v_uv.w)); // what covers nothing only adds light
}
#endif
