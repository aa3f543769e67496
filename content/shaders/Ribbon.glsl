// Trails and lines: a band along a path that turns its face to the camera that draws it.
// blend: premultiplied
VARYING vec4 v_colour;
VARYING vec2 v_uv, v_fromEnds;

#ifdef VERTEX
in vec4 colour;
in vec4 uv0; // share of the length, side (0 or 1), way from the path to this edge; `normal` points along the path
in vec4 uv1; // way from the first and from the last point, in half the width there

void main() {
    mat4 world = model();
    vec3 at = (world * vec4(vertex, 1.0)).xyz;
    bool isFlatView = abs(_ViewProjection[0][3]) + abs(_ViewProjection[1][3]) + abs(_ViewProjection[2][3]) == 0.0;
    vec3 view = isFlatView ? cross(_CameraRight.xyz, _CameraUp.xyz) : at - _CameraPosition.xyz;
    vec3 across = cross(view, mat3(world) * normal);
    v_colour = colour;
    v_uv = uv0.xy;
    v_fromEnds = uv1.xy;
    gl_Position = _ViewProjection * vec4(at + across / max(length(across), 1e-12) * uv0.z * length(world[0].xyz), 1.0);
}
#else
uniform sampler2D _MainTex;
uniform vec4 _Color; // = 1 1 1 1

void main() {
    float intoCap = max(1.0 - min(v_fromEnds.x, v_fromEnds.y), 0.0);
    float edge = clamp((0.5 - length(vec2(intoCap * 0.5, v_uv.y - 0.5))) / max(fwidth(v_uv.y), 1e-4), 0.0, 1.0);
    vec4 tint = v_colour * _Color;
    fragment = texture(_MainTex, v_uv) * vec4(tint.rgb, 1.0) * (tint.a * edge);
}
#endif
