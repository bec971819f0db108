uniform sampler2DArray rooms;

#ifdef RELIEF
const float foreground = 0.375; // the share of a room's picture that stands right behind the glass
#else
const float foreground = 0.0; // it isn't there
#endif
const vec3 bareWall = vec3(0.62, 0.42, 0.22);

// A room behind each window: where the line of sight meets its walls decides what is seen. See WindowRooms for the pictures.
// Those of shops are twice as fine, and "order" says with which of its goods each row begins.
vec3 room(vec2 at, vec3 direction, float layer, float depth, float blur, float isShop, float order)
{
    direction += 1e-5; // a level view would divide by zero
    vec3 toWall = (vec3(step(0.0, direction.xy), depth) - vec3(at, 0.0)) / direction;
    vec3 hit = vec3(at, 0.0) + direction * min(min(toWall.x, toWall.y), toWall.z);
    float isSide = step(toWall.x, toWall.z);
    float up = clamp(mix((hit.y - 0.075) / 0.75, (hit.y - 0.1) / 0.575, isShop), 0.04, 0.96);
    float along = mix(hit.x, hit.z, isSide);
    along += isShop * (along + fract(order * (17.0 + 40.0 * floor(up * 2.5 - 0.375))));
    vec3 wall = square(textureLod(rooms, vec3(along, foreground + up * (1.0 - foreground), layer), blur).rgb) * vec3(1.0, 0.84, 0.62);
    wall *= (1.15 - min(length(hit - vec3(0.5, 0.8, depth * 0.5)), 0.9) * 0.8) * (1.0 - 0.2 * isSide);
#ifdef RELIEF
    vec2 near = at + direction.xy * (0.09 / max(direction.z, 0.2));
    vec4 things = textureLod(rooms, vec3(near.x + isShop * order, clamp((near.y - 0.1) / 0.4, 0.04, 0.9) * foreground, layer), blur);
    wall = mix(wall, square(things.rgb), things.a * step(near.y, 0.46));
#endif
    return wall;
}

// Puts glass and rooms where the picture has holes. "tangent" points to where the picture's u grows.
void glaze(inout Look look, vec4 picture, vec3 view, vec3 flatNormal, vec3 tangent)
{
    float glass = 1.0 - picture.a;
    float pixel = fwidth(vUv.y); // in storeys
    look.emission = vec3(0.0);
    if (glass < 0.01)
        return;

    float isShop = step(0.01, vEmission.r);
    float isOffice = step(0.15, picture.b - picture.r);
    float seed = hash(floor(vUv) + surfaceOf(vSurface).x * 17.0);
    float trade = mod(floor(vUv.y), max(roomCounts.z, 1.0));
    vec2 inBay = fract(vUv);
    vec3 interior = mix(bareWall, vec3(0.42, 0.46, 0.44), step(0.85 - isOffice * 0.4, fract(seed * 7.3)) * (1.0 - isShop));
    // Of a room that is a few pixels high nothing is seen but its light.
    if (pixel < 0.06)
    {
        // Walls are upright. The differences between pixels are too coarse from near, but tell on which side u grows.
        vec3 sideways = normalize(vec3(flatNormal.z, 0.0, -flatNormal.x) + 1e-5);
        float mirror = step(0.5, fract(floor(vUv.x) * 0.5));
        sideways *= (dot(sideways, tangent) < 0.0 ? -1.0 : 1.0) * (1.0 - 2.0 * mirror);
        vec3 inside = vec3(dot(view, sideways), view.y * 0.8, max(-dot(view, flatNormal), 0.05));
        float pick = floor(fract(seed * 31.7) * mix(roomCounts.x, roomCounts.y, isOffice)) + roomCounts.x * isOffice;
        float layer = mix(pick, roomCounts.x + roomCounts.y + trade, isShop) + 1.0;
        float blur = log2(pixel * float(textureSize(rooms, 0).x));
        vec3 seen = room(vec2(abs(mirror - inBay.x), inBay.y), inside, layer * min(roomCounts.x, 1.0), mix(0.8, 0.6, isShop), blur, isShop, fract(seed * 57.3));
        interior = mix(interior, seen, saturate(2.0 - pixel * 33.4));
    }

    // Most homes have curtains at the sides; some have let down a blind.
    float drawn = fract(seed * 13.7);
    float cloth = (1.0 - isShop) * (1.0 - isOffice) * max(step(0.09 + drawn * 0.3, abs(inBay.x - 0.5)), step(3.0 - drawn * 2.7, inBay.y));
    vec3 folds = mix(vec3(0.6, 0.52, 0.4), vec3(0.55, 0.24, 0.15), step(0.7, fract(seed * 5.1))) * (0.76 + 0.48 * abs(fract(inBay.x * 24.0) - 0.5));
    interior = mix(interior, folds * vec3(1.0, 0.8, 0.55), cloth);

    // Between one and five, while the sun is deep down in the east, most people sleep and most shops are barred.
    float asleep = smoothstep(0.25, 0.45, sunDirection.x) * smoothstep(0.2, 0.3, -sunDirection.y);
    float closed = asleep * step(roomCounts.w, trade) * step(vUv.y, roomCounts.z) * isShop;
    float isBar = step(1.0 - closed, inBay.y) * step(0.6 - pixel * 8.0, fract(inBay.y * 30.0));
    float isLit = step(seed, 0.5 - 0.36 * asleep) * lightColor.w * (0.5 + seed * seed * 3.2);
    // In a few homes the television is all the light there is.
    float isWatching = step(seed, 0.05) * (1.0 - isShop) * (1.0 - isOffice) * lightColor.w;
    interior *= mix(vec3(1.0), vec3(0.45, 1.0, 2.6) * (0.5 + fract(floor(cameraPosition.w * 1.3 + drawn * 9.0) * 0.618)), isWatching);
    float strength = mix(isLit + 0.13 * (1.0 - lightColor.w), vEmission.r * (3.3 - lightColor.w * 0.2) * (1.0 - 0.75 * closed) * (1.0 - isBar), isShop);
    look.emission = interior * (strength * glass);
    look.albedo = mix(look.albedo, folds * 0.6, glass * cloth);
    look.smoothness = mix(look.smoothness, 0.96, glass);
    look.reflectance = mix(look.reflectance, vec3(0.1), glass);
    look.normal = normalize(mix(look.normal, flatNormal, glass * 0.9));
}
