// A graphics card takes all of it at once (ONLY is 15). A processor would run every branch for every pixel, so there each kind
// of quad gets a shader of its own, and finds a live picture in the place of the atlas.
// MASKS: 0 none, 1 a single one, 2 nested ones. HIDEABLE: things in the world may stand before it.
#define IS(k) (ONLY == 15 ? vKind.x == k : ONLY == k)
uniform sampler2D uAtlas;
uniform sampler2D uBackdrop;
uniform sampler2D uDepth;
uniform sampler2D uLive0;
uniform sampler2D uLive1;
uniform sampler2D uLive2;
uniform sampler2D uLive3;
uniform vec4 uMasks[72];
uniform vec2 uScreen;
uniform float uTime;

in vec2 vPoint;
in vec2 vUv;
in vec2 vPixel;
in vec4 vColor;
flat in vec4 vFrame;
flat in vec4 vValues;
flat in vec4 vBorder;
flat in vec4 vEdge;
flat in vec4 vRadii;
flat in ivec2 vKind;
flat in vec4 vMaskTurn;
flat in vec4 vMaskFrame;
flat in vec4 vMaskShape;

out vec4 oColor;

float box(vec2 p, vec2 halfSize, vec4 radii)
{
    float radius = p.x < 0.0 ? (p.y < 0.0 ? radii.x : radii.z) : (p.y < 0.0 ? radii.y : radii.w);
    vec2 q = abs(p) - halfSize + radius;
    return min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - radius;
}

float cover(float distance) { return clamp(0.5 - distance * vFrame.z, 0.0, 1.0); }

float hash(vec2 p)
{
    p = fract(p * vec2(123.34, 345.45));
    p += dot(p, p + 34.345);
    return fract(p.x * p.y);
}

float masked(vec4 turn, vec4 frame, vec4 shape)
{
    vec2 p = vPixel.x * turn.xy + vPixel.y * turn.zw + frame.xy;
    float visible = clamp(0.5 - box(p, frame.zw, vec4(shape.x)) / length(turn.xy), 0.0, 1.0);
    vec2 fade = shape.wy; // upper, lower
    return visible * clamp((frame.w - p.y) / max(fade.x, 0.001), 0.0, 1.0) * clamp((frame.w + p.y) / max(fade.y, 0.001), 0.0, 1.0);
}

float masks()
{
    if (MASKS == 1)
        return masked(vMaskTurn, vMaskFrame, vMaskShape);
    float visible = 1.0;
    for (int mask = vKind.y, depth = 0; mask > 0 && depth < 6; depth++)
    {
        visible *= masked(uMasks[mask * 3], uMasks[mask * 3 + 1], uMasks[mask * 3 + 2]);
        mask = int(uMasks[mask * 3 + 2].z);
    }
    return visible;
}

vec4 live(int number)
{
    if (number == 1) return textureLod(uLive0, vUv, 0.0);
    if (number == 2) return textureLod(uLive1, vUv, 0.0);
    if (number == 3) return textureLod(uLive2, vUv, 0.0);
    return textureLod(uLive3, vUv, 0.0);
}

// Lets the blurred scene shine through as far as the colour is not opaque.
vec4 glass(vec4 color)
{
    float amount = max(vEdge.w - color.a, 0.0);
    return color + vec4(textureLod(uBackdrop, vPixel / uScreen, 0.0).rgb, 1.0) * amount;
}

vec4 shade()
{
    vec4 color = vColor;
    if (IS(9))
        return color;
    if (IS(10))
        return glass(color);
    if (IS(11))
        return color * texelFetch(uAtlas, ivec2(vUv * vec2(textureSize(uAtlas, 0))), 0);

    if (IS(0))
    {
        int number = int(vFrame.w);
        vec4 texel = number == 0 || ONLY != 15 ? textureLod(uAtlas, vUv, 0.0) : live(number);
        if (number > 0)
            texel.rgb *= texel.a;
        texel.rgb = mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.3, 0.59, 0.11))), vEdge.w);
        color *= texel;
        return vRadii == vec4(0.0) ? color : color * cover(box(vPoint, vFrame.xy, vRadii));
    }

    if (IS(1) || IS(4))
    {
        float distance = box(vPoint, vFrame.xy, vRadii);
        float outer = cover(distance);
        if (IS(4))
            color = glass(color);
        float ring = vEdge.z > 0.0 ? 1.0 - cover(distance + vEdge.z) : 0.0;
        return (vBorder * ring + color * (1.0 - vBorder.a * ring)) * outer;
    }

    if (IS(2))
    {
        // Only outside its box, or it would darken what is half transparent.
        float distance = box(vPoint, vFrame.xy, vRadii + vEdge.w * 0.5);
        float soft = 1.0 - smoothstep(-vEdge.w, vEdge.w, distance);
        return color * soft * soft * (1.0 - cover(box(vPoint + vEdge.xy, vFrame.xy, vRadii)));
    }

    if (IS(3))
    {
        vec2 p = vec2(vPoint.x * vValues.y - vPoint.y * vValues.x, vPoint.x * vValues.x + vPoint.y * vValues.y);
        p.x = abs(p.x);
        vec2 end = vValues.zw;
        float beyond = p.x * end.y - p.y * end.x;
        float ring = abs(length(p) - vEdge.z);
        float distance = vEdge.x > 0.0
            ? (beyond > 0.0 && end.y > -1.0 ? length(p - end * vEdge.z) : ring) - vEdge.w
            : max(ring - vEdge.w, end.y > -1.0 ? beyond : -1000.0);
        return color * cover(distance);
    }

    if (IS(5))
        return color * smoothstep(-vEdge.w * 0.5, vEdge.w, box(vPoint - vValues.xy, vValues.zw, vec4(vEdge.z)));

    float visible = cover(box(vPoint, vFrame.xy, vRadii));
    float light = 0.0;
    if (IS(6))
    {
        // Values: size of a cell, radius and softness in cells, speed of twinkling. Edge: cells per second, then four shares.
        vec4 shares = vec4(mod(vEdge.zw, 1024.0), floor(vEdge.zw / 1024.0)) / 1023.0; // threshold, wind, twinkle, turbulence
        vec2 at = vPoint / vValues.x - vEdge.xy * uTime;
        at.x += sin(uTime * 0.7 + at.y * 0.25) * shares.y * 2.0;
        vec2 cell = mod(floor(at), 289.0);
        float seed = hash(cell + 7.0);
        vec2 swirl = sin(uTime * vec2(1.3, 1.7) + seed * vec2(40.0, 70.0)) * shares.w;
        vec2 room = clamp(vec2(seed, hash(cell + 13.0)) * 2.0 - 1.0 + swirl * 2.0, -1.0, 1.0) * (0.5 - vValues.y);
        vec2 p = sqrt(abs(fract(at) - 0.5 - room) / vValues.y);
        float star = 1.0 - smoothstep(1.0 - vValues.z, 1.0, (p.x + p.y) * 0.5 + dot(p, p) * 0.5);
        float pulse = 0.5 + 0.5 * sin(uTime * vValues.w * (0.25 + 0.5 * seed) + seed * 40.0);
        light = hash(cell) >= shares.x ? star * mix(1.0, pulse * pulse, shares.z) : 0.0;
    }
    else if (IS(7))
    {
        for (int layer = 1; layer <= 3; layer++)
        {
            vec2 p = vPoint / (vValues.z * float(layer));
            p.y += uTime * vValues.y * 2.0 / float(layer);
            p.x += sin(uTime * 0.4 + p.y * 0.6) * 0.3;
            float seed = hash(floor(p) + float(layer) * 17.0);
            vec2 q = fract(p) - (0.2 + 0.6 * vec2(hash(floor(p) + 3.0), hash(floor(p) + 11.0)));
            light += seed < vValues.x ? smoothstep(0.16, 0.04, length(q)) * 0.5 : 0.0;
        }
    }
    else if (IS(8))
    {
        float way = mod(uTime * vValues.y, 3.0) * 2.4 - 1.4;
        float x = vPoint.x / vFrame.x + vPoint.y / vFrame.y * 0.35;
        light = smoothstep(0.35, 0.0, abs(x - way)) * vValues.x;
    }
    return color * light * visible;
}

void main()
{
    // The matrix gives depths from 0 to 1, of which this interface makes 0.5 to 1.
    if (HIDEABLE == 1 && gl_FragCoord.z * 2.0 - 1.0 > textureLod(uDepth, gl_FragCoord.xy / uScreen, 0.0).r + 0.00001)
        discard;
    oColor = shade();
    if (MASKS > 0 && vKind.y > 0)
        oColor *= masks();
}
