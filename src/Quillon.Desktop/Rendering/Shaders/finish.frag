in vec2 vUv;
out vec4 result;
uniform sampler2D picture;
uniform sampler2D nearBloom;
uniform sampler2D farBloom;
uniform sampler2D occlusion;
uniform vec4 grading; // bloom, contrast, saturation, vignette

float brightness(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }

#ifdef SMOOTH
#ifdef SOFTWARE
// A processor pays three times as much for mixing four pixels.
float greenAt(vec2 pixels) { return texelFetch(picture, ivec2(min(vUv * screen.xy + pixels, screen.xy - 1.0)), 0).g; }
#else
float greenAt(vec2 pixels) { return texture(picture, vUv + pixels * screen.zw).g; }
#endif

// Blends along edges of brightness; where there is none, both look-ups fall on the pixel itself.
vec4 smoothed()
{
    float nw = greenAt(vec2(-0.5, 0.5));
    float ne = greenAt(vec2(0.5, 0.5));
    float sw = greenAt(vec2(-0.5, -0.5));
    float se = greenAt(vec2(0.5, -0.5));
    vec2 along = vec2(sw + se - nw - ne, nw + sw - ne - se);
    float edge = saturate(max(abs(along.x), abs(along.y)) * 14.0 - 0.5);
    along = clamp(along / (min(abs(along.x), abs(along.y)) * 2.0 + 0.06), -3.0, 3.0) * screen.zw * (edge * 0.5);
    return (texture(picture, vUv - along) + texture(picture, vUv + along)) * 0.5;
}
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
    color = sqrt(square(color) + (texture(nearBloom, vUv).rgb + texture(farBloom, vUv).rgb) * grading.x);
#endif
    vec2 fromCenter = vUv - 0.5;
    color *= 1.0 - dot(fromCenter, fromCenter) * grading.w;
    color = clamp(mix(vec3(brightness(color)), color, grading.z), 0.0, 1.0);
    // More contrast bends towards an S, which leaves black and white where they are; less fades to grey.
    color = grading.y > 1.0 ? mix(color, color * color * (3.0 - 2.0 * color), min(grading.y * 2.0 - 2.0, 1.5)) : mix(vec3(0.5), color, grading.y);
    result = vec4(color, 1.0);
}
