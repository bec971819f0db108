// Makes four corners of each quad from the list, so nothing but the list has to be sent.
uniform samplerBuffer uQuads;
uniform mat4 uView;
uniform vec4 uMasks[72];

out vec2 vPoint;
out vec2 vUv;
out vec2 vPixel;
out vec4 vColor;
flat out vec4 vFrame;  // half size, pixels per unit, live picture
flat out vec4 vValues;
flat out vec4 vBorder;
flat out vec4 vEdge;   // the list's edge as it is
flat out vec4 vRadii;
flat out ivec2 vKind;  // kind, mask
flat out vec4 vMaskTurn;
flat out vec4 vMaskFrame;
flat out vec4 vMaskShape;

vec4 unpack(vec2 p) { return vec4(mod(p.x, 256.0), floor(p.x / 256.0), mod(p.y, 256.0), floor(p.y / 256.0)) / 255.0; }

void main()
{
    int first = gl_VertexID / 4 * 7;
    vec2 side = vec2(gl_VertexID & 1, (gl_VertexID >> 1) & 1);

    vec4 linear = texelFetch(uQuads, first);
    vec4 frame = texelFetch(uQuads, first + 1);
    vec4 uv = texelFetch(uQuads, first + 2);
    vec4 lower = texelFetch(uQuads, first + 3);
    vec4 upper = texelFetch(uQuads, first + 4);
    vec4 edge = texelFetch(uQuads, first + 5);
    vec4 shape = texelFetch(uQuads, first + 6);

    int kind = int(shape.z) % 16;
    float scale = max(length(linear.xy), 0.0001);
    vec2 halfSize = frame.zw * 0.5;
    bool isPart = kind == 1 || kind == 2 || kind == 4 || kind == 9 || kind == 10;
    vPoint = isPart ? mix(uv.xy, uv.zw, side) : (side * 2.0 - 1.0) * (halfSize + (kind == 0 || kind == 11 ? 0.0 : 1.0 / scale));
    vec2 share = vPoint / max(frame.zw, vec2(0.0001)) + 0.5;

    vPixel = vPoint.x * linear.xy + vPoint.y * linear.zw + frame.xy;
    vUv = mix(uv.xy, uv.zw, share);
    vColor = clamp(mix(
        mix(unpack(lower.xy), unpack(lower.zw), share.x), mix(unpack(upper.xy), unpack(upper.zw), share.x), share.y), 0.0, 1.0);
    vFrame = vec4(halfSize, scale, floor(shape.z / 16.0));
    vValues = uv;
    vBorder = unpack(edge.xy);
    vEdge = edge;
    vRadii = vec4(mod(shape.x, 4096.0), floor(shape.x / 4096.0), mod(shape.y, 4096.0), floor(shape.y / 4096.0)) / 4.0;
    vKind = ivec2(kind, int(shape.w));
    vMaskTurn = uMasks[vKind.y * 3];
    vMaskFrame = uMasks[vKind.y * 3 + 1];
    vMaskShape = uMasks[vKind.y * 3 + 2];
    gl_Position = uView * vec4(vPixel, 0.0, 1.0);
}
