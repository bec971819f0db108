uniform mat4 place;      // the mirror's own space -> relative to the camera
uniform vec4 corners[32];

void main()
{
    // A fan of triangles around the first corner.
    int corner = gl_VertexID % 3 == 0 ? 0 : gl_VertexID / 3 + gl_VertexID % 3;
    gl_Position = viewProjection * place * corners[corner];
}
