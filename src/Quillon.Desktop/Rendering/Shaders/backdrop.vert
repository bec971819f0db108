layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;    // a: how far it rises out of the haze

out vec4 vColor;

void main()
{
    vec3 place = position - cameraPosition.xyz;
    float distance = length(place), sight = 0.75 / fogRange.w;
    // What stands upright, such as a tower, is drawn taller the further it is, as an eye remembers a skyline; at the edge of sight it has its true height.
    place.y += max(position.y, 0.0) * 0.85 * smoothstep(sight, sight * 2.4, distance) * (1.0 - step(0.05, abs(normal.y)));
    vec3 direction = place / distance;
    // Beyond the camera's sight the air is thinner than it should be, or nothing would be left of it.
    float thick = (min(distance, sight) + max(distance - sight, 0.0) * 0.09) * fogRange.z * densityAt(color.a);
    float clear = color.a / (1.0 + thick * (1.0 + thick * (0.5 + thick * 0.25)));
    // What is just out of sight stays pale, like the things that fade before it.
    clear *= smoothstep(sight, sight * 2.4, distance) * 0.7;
    vec3 lit = square(color.rgb) * (ambientSky.rgb * 0.45 + lightColor.rgb * 0.6 * saturate(dot(normal, lightDirection.xyz)));
    // A window has no direction, and shines at night.
    float isWindow = 1.0 - step(0.25, dot(normal, normal));
    lit = mix(lit, square(color.rgb) * mix(0.3, 2.2, lightColor.w), isWindow);
    vec3 air = airBefore(direction, distance, color.a) + sunGlow(direction) * clear;
    vColor = develop(mix(air, lit, clear), 0.0);
    gl_Position = viewProjection * vec4(place, 1.0);
    gl_Position.z = gl_Position.w * 0.9999995;
}
