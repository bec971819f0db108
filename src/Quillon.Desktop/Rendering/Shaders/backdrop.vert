layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;    // a: how far it rises out of the haze
layout(location = 3) in vec2 uv;       // along a wall, its number being the whole part, and up it in rows of windows; 0 on what has none

out vec4 vColor;
out vec4 vWindow;
out vec2 vUv;

// Something so lit, as it looks through the air before it. "near" pales it, and "thick" is the air at the ground.
vec4 seen(vec3 lit, vec3 direction, float distance, float near, float thick, float rise)
{
    thick *= densityAt(rise);
    float clear = near * rise / (1.0 + thick * (1.0 + thick * (0.5 + thick * 0.25)));
    return develop(mix(airBefore(direction, distance, rise) + sunGlow(direction) * clear, lit, clear), 0.0);
}

void main()
{
    vec3 place = position - cameraPosition.xyz;
    float distance = length(place), sight = 0.75 / fogRange.w;
    // What stands upright, such as a tower, is drawn taller the further it is, as an eye remembers a skyline; at the edge of sight it has its true height.
    place.y += max(position.y, 0.0) * 0.85 * smoothstep(sight, sight * 2.4, distance) * (1.0 - step(0.05, abs(normal.y)));
    vec3 direction = place / distance;
    // Beyond the camera's sight the air is thinner than it should be, or nothing would be left of it.
    float thick = (min(distance, sight) + max(distance - sight, 0.0) * 0.09) * fogRange.z;
    // What is just out of sight stays pale, like the things that fade before it.
    float near = smoothstep(sight, sight * 2.4, distance) * 0.7;
    vec3 lit = square(color.rgb) * (ambientSky.rgb * 0.45 + lightColor.rgb * 0.6 * saturate(dot(normal, lightDirection.xyz)));
    vColor = seen(lit, direction, distance, near, thick, color.a);

    // Windows shine at night, some walls' warmer than others'.
    lit = square(mix(vec3(1.0, 0.75, 0.44), vec3(0.91, 0.93, 1.0), hash(floor(uv.xx)) * 0.6)) * mix(0.3, 2.2, lightColor.w);
    vWindow = seen(lit, direction, distance, near, thick, color.a * 0.7 + 0.3);

    vUv = uv;
    gl_Position = viewProjection * vec4(place, 1.0);
    gl_Position.z = gl_Position.w * 0.9999995;
}
