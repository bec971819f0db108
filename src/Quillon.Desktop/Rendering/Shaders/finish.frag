noperspective in vec2 vUv;
out vec4 result;
uniform sampler2D picture;
uniform sampler2D nearBloom;
uniform sampler2D farBloom;
uniform sampler2D occlusion;
flat in vec4 vSetting; // bloom, contrast, saturation, vignette

float brightness(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }

#ifdef SMOOTH
// Pixels along an edge of brightness between four corners, and how much of an edge it is.
vec3 edgeOf(float nw, float ne, float sw, float se)
{
    vec2 along = vec2(sw + se - nw - ne, nw + sw - ne - se);
    return vec3(clamp(along / (min(abs(along.x), abs(along.y)) * 2.0 + 0.06), -3.0, 3.0) * 0.5, max(abs(along.x), abs(along.y)));
}

#ifdef SOFTWARE
vec4 pixelAt(vec2 place) { return texelFetch(picture, min(ivec2(place), ivec2(screen.xy) - 1), 0); }

// A processor pays less for mixing pixels itself, and can then enlarge a small picture without blurring it so much.
vec4 smoothed()
{
    vec2 place = vUv * screen.xy, corner = place - 0.499; // rounding must not lead to the pixel before
    vec2 share = fract(corner);
    ivec2 low = ivec2(corner), high = min(low + 1, ivec2(screen.xy) - 1);
    vec4 nw = texelFetch(picture, ivec2(low.x, high.y), 0), ne = texelFetch(picture, high, 0);
    vec4 sw = texelFetch(picture, low, 0), se = texelFetch(picture, ivec2(high.x, low.y), 0);
    vec3 edge = edgeOf(nw.g, ne.g, sw.g, se.g);
    float strength = saturate(edge.z * 6.0 - 0.6);
    share = mix(share * share * (3.0 - 2.0 * share), share, strength);
    return mix(mix(mix(sw, se, share.x), mix(nw, ne, share.x), share.y), (pixelAt(place - edge.xy) + pixelAt(place + edge.xy)) * 0.5, strength * 0.45);
}
#else
float greenAt(float x, float y) { return texture(picture, vUv + vec2(x, y) * screen.zw).g; }

// Blends along edges; where there is none, both look-ups fall on the pixel itself.
vec4 smoothed()
{
    vec3 edge = edgeOf(greenAt(-0.5, 0.5), greenAt(0.5, 0.5), greenAt(-0.5, -0.5), greenAt(0.5, -0.5));
    vec2 along = edge.xy * screen.zw * saturate(edge.z * 14.0 - 0.5);
    return (texture(picture, vUv - along) + texture(picture, vUv + along)) * 0.5;
}
#endif
#else
vec4 smoothed() { return texture(picture, vUv); }
#endif

void main()
{
    vec4 scene = smoothed();
    vec3 color = scene.rgb;
#ifdef OCCLUSION
    color *= sqrt(mix(1.0, texture(occlusion, vUv).r, saturate(1.0 - scene.a * 2.0)));
#endif
#ifdef BLOOM
    color = sqrt(square(color) + (texture(nearBloom, vUv).rgb + texture(farBloom, vUv).rgb) * vSetting.x);
#endif
    vec2 fromCenter = vUv - 0.5;
    color *= 1.0 - dot(fromCenter, fromCenter) * vSetting.w;
    color = clamp(mix(vec3(brightness(color)), color, vSetting.z), 0.0, 1.0);
    // More contrast bends towards an S, which leaves black and white where they are; less fades to grey.
    color = mix(vec3(0.5), color, min(vSetting.y, 1.0));
    color = mix(color, color * color * (3.0 - 2.0 * color), clamp(vSetting.y * 2.0 - 2.0, 0.0, 1.5));
    result = vec4(color, 1.0);
}
