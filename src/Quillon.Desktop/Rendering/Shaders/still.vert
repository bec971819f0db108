layout(location = 0) in vec4 area; // two corners, 0..1

void main()
{
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = vec4(mix(area.xy, area.zw, corner) * 2.0 - 1.0, 0.0, 1.0);
}
