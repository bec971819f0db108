uniform sampler2DArray rooms;

const float strip = 1.0 / 12.0, nearest = 0.15, tall = 0.8, depth = 0.8; // see WindowRooms
const float sill = 0.13, top = 0.235;
#ifdef RELIEF
const float across = 384.0; // pixels of a picture
#else
const float across = 192.0;
#endif
const vec3 bareWall = vec3(0.62, 0.42, 0.22);

// A room behind each window. Where the line of sight meets its floor, its ceiling or a wall decides what is seen, unless something
// stands or hangs before that. Shops go on behind the next window, and "order" says what is seen first in this one. "show" is how
// high the goods right behind the glass reach.
vec3 room(vec2 at, vec3 direction, float layer, float isShop, float blur, float order, float show)
{
    direction += 1e-5; // a level view would divide by zero
    vec3 each = 1.0 / direction; // a processor divides slowly
    vec3 toWall = (vec3(step(0.0, direction.xy) * vec2(1.0, tall), depth) - vec3(at, 0.0)) * each;
    toWall.x += isShop * 99.0;
    float way = max(min(min(toWall.x, toWall.y), toWall.z), 0.0);
    vec3 hit = vec3(at, 0.0) + direction * way;
    float isSide = step(toWall.x, way);
    float up = clamp(strip + hit.y * ((1.0 - 2.0 * strip) / tall), strip, 1.0 - strip);
    up += sign(direction.y) * strip * (1.0 - isSide) * (1.0 - hit.z * (1.0 / depth));
    vec3 wall = textureLod(rooms, vec3(mix(hit.x, hit.z, isSide) + order, up, layer), blur).rgb * (1.0 - 0.13 * isSide);

    vec2 slope = direction.xy * each.z;
    float isNear = step(at.y + slope.y * 0.1, show);
    vec2 thing = at + slope * mix(0.4, 0.1, isNear);
    up = mix(clamp(nearest + 0.03 + thing.y * ((0.97 - nearest) / tall), nearest + 0.01, 0.99), max((thing.y - sill) * ((nearest - 0.01) / (top - sill)), 0.01), isNear);
    vec4 things = textureLod(rooms, vec3(thing.x + order * 3.0, up, layer + roomCounts.x + roomCounts.y + roomCounts.z), blur);
    return square(mix(wall, things.rgb, things.a));
}

// Puts glass and rooms where the picture has holes.
void glaze(inout Look look, vec4 picture, vec3 view, vec3 flatNormal)
{
    float glass = 1.0 - picture.a;
    float pixel = fwidth(vUv.y); // in storeys
    float growth = dFdx(vUv.x);
    look.emission = vec3(0.0);
    if (glass < 0.01)
        return;

    float isShop = step(0.01, vEmission.r);
    float isOffice = step(0.15, picture.b - picture.r);
    float seed = hash(floor(vUv) + surfaceOf(vSurface).x * 17.0);
    float row = floor(vUv.y), wishes = dot(step(roomCounts.z * vec3(1.0, 2.0, 3.0), vec3(row)), vec3(1.0)), trade = row - wishes * roomCounts.z;
    vec2 inBay = fract(vUv);
    vec3 interior = mix(bareWall, vec3(0.42, 0.46, 0.44), step(0.85 - isOffice * 0.4, fract(seed * 7.3)) * (1.0 - isShop));
    // Of a room that is a few pixels high nothing is seen but its light.
    if (pixel < 0.06)
    {
        // Walls are upright, so that u grows to the same side everywhere.
        float mirror = step(0.5, fract(floor(vUv.x) * 0.5));
        float sideways = (view.z * flatNormal.x - view.x * flatNormal.z) * (growth < 0.0 ? -1.0 : 1.0) * (1.0 - 2.0 * mirror);
        vec3 inside = vec3(sideways, view.y * 0.8, max(-dot(view, flatNormal), 0.05));
        float pick = floor(fract(seed * 31.7) * mix(roomCounts.x, roomCounts.y, isOffice)) + roomCounts.x * isOffice;
        float layer = mix(pick, roomCounts.x + roomCounts.y + trade, isShop) + 1.0;
        float blur = log2(pixel * across);
        vec3 seen = room(vec2(abs(mirror - inBay.x), inBay.y), inside, layer, isShop, blur, fract(seed * 57.3) * isShop, step(wishes, 1.5) * top);
        interior = mix(interior, seen, saturate(2.0 - pixel * 33.4));
    }

    // Most homes have curtains at the sides; some have let down a blind.
    float drawn = fract(seed * 13.7);
    float cloth = (1.0 - isShop) * (1.0 - isOffice) * max(step(0.09 + drawn * 0.3, abs(inBay.x - 0.5)), step(3.0 - drawn * 2.7, inBay.y));
    vec3 folds = mix(vec3(0.6, 0.52, 0.4), vec3(0.55, 0.24, 0.15), step(0.7, fract(seed * 5.1))) * (0.76 + 0.48 * abs(fract(inBay.x * 24.0) - 0.5));
    interior = mix(interior, folds * vec3(1.0, 0.8, 0.55), cloth);

    float asleep = fract(roomCounts.w);
    float closed = asleep * step(floor(roomCounts.w), trade) * step(fract(wishes * 0.5), 0.25) * isShop;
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
#ifdef RELIEF
    look.normal = normalize(mix(look.normal, flatNormal, glass * 0.9));
#endif
}
