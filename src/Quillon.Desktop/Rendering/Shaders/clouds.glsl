uniform sampler2D noise;

// How much of the sun the clouds let through. Not in rooms, which lie below the sea.
float throughClouds(vec3 position)
{
    vec3 world = position + cameraPosition.xyz;
    float cloud = textureLod(noise, world.xz * 0.00011 + wind.xy * 0.055, 0.0).r;
    return 1.0 - 0.55 * smoothstep(0.92 - zenith.w * 0.6, 1.02 - zenith.w * 0.6, cloud) * step(-20.0, world.y);
}
