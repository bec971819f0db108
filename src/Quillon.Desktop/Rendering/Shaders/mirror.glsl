// What a polished surface sees. Near the horizon that is the city, not the sky.
vec3 surroundings(vec3 bounce)
{
#ifdef WET
    // A street blurs all roofs into one.
    float roofs = 0.25;
    float above = smoothstep(0.0, 0.5, bounce.y);
#else
    float quarter = floor(bounce.x / (abs(bounce.x) + abs(bounce.z) + 1e-4) * 9.0);
    float roofs = 0.16 + 0.18 * fract(quarter * 0.618 + step(0.0, bounce.z) * 0.3);
    float above = saturate((bounce.y - roofs) * 25.0);
#endif
    vec3 city = (ambientSky.rgb * 0.5 + lightColor.rgb * 0.12) * vec3(1.0, 0.93, 0.84) * (0.6 + 1.4 * roofs) * (0.55 + 0.45 * saturate(bounce.y * 5.0 + 0.6));
    vec3 sky = mix(zenith.rgb, horizon.rgb, square(1.0 - max(bounce.y, 0.0)));
    return mix(city, sky, above);
}

#ifdef REFLECTIONS
uniform sampler2D scenePicture;
uniform sampler2D sceneDepth;

// Follows the mirrored line of sight across the picture of all that stands, until it passes behind something. So water
// and wet streets mirror at any height and on any slope. Alpha is 0 where the line leaves the picture.
vec4 mirrored(vec3 bounce, float roughness)
{
    const int steps = 24;
    vec4 start = viewProjection * vec4(vPosition, 1.0);
    vec4 end = viewProjection * vec4(vPosition + bounce * lens.w * 0.5, 1.0);
    vec3 from = start.xyz / start.w * 0.5 + 0.5;
    vec3 way = end.xyz / max(end.w, 1.0) * 0.5 + 0.5 - from;
    float inPicture = min(1.0, (1.0 - from.y) / max(way.y, 1e-4));

    // What stands nearer than the mirror only hides the line. So does what the line passes behind without touching it, such as the
    // crown of a tree. A line that never comes out again shows what hides it.
    float before = inPicture, behind = inPicture;
    bool isLost = true, isHider = false;
    for (int i = steps; i > 0; i--)
    {
        float share = square(float(i) / float(steps)) * inPicture, last = square(float(i - 1) / float(steps)) * inPicture;
        vec3 at = from + way * share;
        float depth = textureLod(sceneDepth, at.xy, 0.0).r;
        bool isHidden = depth < at.z;
        bool isHit = isHidden && depth > from.z && distanceOf(from.z + way.z * last) < distanceOf(depth) * 1.1 + 0.5;
        isLost = isLost && isHidden && !isHit;
        if (isHit || isLost)
        {
            behind = share;
            before = last;
            isHider = isLost;
        }
    }

    for (int i = 0; i < 4; i++)
    {
        float share = (before + behind) * 0.5;
        vec3 at = from + way * share;
        float depth = textureLod(sceneDepth, at.xy, 0.0).r;
        if (depth < at.z && (isHider || depth > from.z))
            behind = share;
        else
            before = share;
    }

    // A line that is already far behind what begins to hide it has passed below it, and what it would meet isn't in the picture. Half of
    // what it shows is then what one sees just there, such as the wall below a crown.
    vec2 at = from.xy + way.xy * behind, below = from.xy + way.xy * before;
    float depth = textureLod(sceneDepth, at, 0.0).r, beside = textureLod(sceneDepth, below, 0.0).r;
    isHider = isHider || (behind < inPicture && distanceOf(from.z + way.z * behind) > distanceOf(depth) * 1.1 + 0.5);
    bool goesOn = isHider && beside > from.z && beside < 1.0;

    // Rough mirrors pull everything into upright streaks. These go up, since below what stands there the picture has no ground yet.
    float streak = roughness * (at.y - from.y + 0.01);
    float chance = scatter(gl_FragCoord.xy);
    vec3 light = vec3(0.0);
    for (int i = 0; i < 4; i++)
    {
        float spread = (float(i) + chance) * 0.5;
        vec2 there = goesOn && i > 1 ? below + vec2((spread - 1.5) * 0.016, 0.0) : at + vec2(0.0, streak * spread);
        light += lightOf(textureLod(scenePicture, there, 0.0)) * 0.25;
    }

    float isBeyond = isHider ? 1.0 : step(from.z, depth);
    return vec4(light, isBeyond * saturate((1.0 - at.y) * 9.0) * saturate((0.53 - abs(at.x - 0.5)) * 30.0) * step(1.0, end.w));
}
#else
vec4 mirrored(vec3 bounce, float roughness) { return vec4(0.0); }
#endif
