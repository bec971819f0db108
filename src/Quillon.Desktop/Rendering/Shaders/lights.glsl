uniform sampler2DArrayShadow shadows;
uniform sampler2D lamps;

float fromMiddle(vec3 inMap) { return max(abs(inMap.x - 0.5), abs(inMap.y - 0.5)); }

#ifdef SOFT_SHADOWS
// The average of nine look-ups, one pixel of the map apart. Four are enough: each lies between two pixels just where it weighs them as the nine do.
float softened(vec4 at)
{
    vec2 pixel = at.xy / shadowTexels.w - 0.5, share = fract(pixel);
    vec4 weights = vec4(2.0 - share, 1.0 + share);
    vec4 places = ((pixel - share).xyxy + vec4(-0.5, -0.5, 1.5, 1.5) + vec4(1.0, 1.0, share) / weights) * shadowTexels.w;
    vec4 lit = vec4(texture(shadows, vec4(places.xy, at.wz)), texture(shadows, vec4(places.zy, at.wz)),
        texture(shadows, vec4(places.xw, at.wz)), texture(shadows, vec4(places.zw, at.wz)));
    return dot(lit, weights.xzxz * weights.yyww) / 9.0;
}
#endif

// So many metres beside a place in one of the maps.
vec2 beside(vec4 at, float metres)
{
    return at.xy + metres * shadowTexels.w / (at.w == 0.0 ? shadowTexels.x : at.w == 1.0 ? shadowTexels.y : shadowTexels.z);
}

// How much of the sun or the moon arrives, by the finest map that knows the place, or the one so many metres beside it.
float sunlight(float aside)
{
#ifdef SOFT_SHADOWS
    float chance = scatter(gl_FragCoord.xy);
    float border = 0.485 - chance * 0.04; // one map fades into the next
    vec4 at = vec4(vInWideShadows.xyz, 2.0);
    float outside = saturate((fromMiddle(at.xyz) - 0.42) * 13.0);
    at = fromMiddle(vInFarShadows) < border ? vec4(vInFarShadows, 1.0) : at;
    at = fromMiddle(vInNearShadows) < border ? vec4(vInNearShadows, 0.0) : at;
    at.xy = beside(at, aside);

    float lit = mix(softened(at), 1.0, outside);
#ifdef WIDE
    lit *= throughClouds(vPosition);
#else
    lit *= vInWideShadows.w;
#endif
#else
    vec4 at = fromMiddle(vInNearShadows) < 0.49 ? vec4(vInNearShadows, 0.0) : vec4(vInFarShadows, 1.0);
    at.xy = beside(at, aside);
    float lit = mix(texture(shadows, at.xywz), 1.0, saturate((fromMiddle(at.xyz) - 0.42) * 13.0) * at.w);
#endif
    return mix(1.0, lit, lightDirection.w);
}

// Blue from above, warm from the ground, and a little more from the side of the sun, so that shade has shapes too.
vec3 skylight(vec3 normal)
{
    return mix(ambientGround.rgb, ambientSky.rgb, normal.y * 0.5 + 0.5) * (1.0 + 0.22 * dot(normal.xz, lightDirection.xz));
}

// All lamps around the viewer are painted into one map of the ground. A wall looks it up a step in front of itself,
// so the side that faces the lamp is brighter.
vec3 lamplight(vec3 normal)
{
    vec3 world = vPosition + cameraPosition.xyz;
    vec4 light = texture(lamps, (world.xz + normal.xz * 2.0 - lampArea.xy) * lampArea.z);
    float below = lampArea.w + light.a / max(light.r + light.g + light.b, 0.001) - world.y;
    float reach = saturate(0.7 + below * 0.15) * saturate(2.5 - below * 0.1);
    light.rgb *= reach * reach * (0.68 + 0.32 * normal.y);
    float shown = brightest(light.rgb) * ambientSky.w;
    return light.rgb * inversesqrt(sqrt(1.0 + square(square(shown)))); // right below a lamp, white keeps its shapes
}
