uniform sampler2DArray still;
uniform int layer;

void main() { gl_FragDepth = texelFetch(still, ivec3(gl_FragCoord.xy, layer), 0).r; }
