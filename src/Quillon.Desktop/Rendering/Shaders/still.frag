uniform sampler2DArray still;
uniform int layer;

// In software a copy would wait for everything that is still being coloured; this takes its turn.
void main() { gl_FragDepth = texelFetch(still, ivec3(gl_FragCoord.xy, layer), 0).r; }
