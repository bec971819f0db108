// A room behind each window: where the line of sight meets its walls decides what is seen.
vec3 room(vec2 at, vec3 direction, float seed, float isShop, float trade)
{
    float hasShelves = isShop * step(trade, 0.86);
    vec3 toWall = (vec3(step(0.0, direction.xy), mix(0.9, 0.3, isShop)) - vec3(at, 0.0)) / (direction + vec3(1e-4));
    float nearest = min(min(toWall.x, toWall.y), toWall.z);
    vec3 hit = vec3(at, 0.0) + direction * nearest;
    float isBack = step(toWall.z, min(toWall.x, toWall.y));
    float isCeiling = (1.0 - isBack) * step(toWall.y, toWall.x) * step(0.0, direction.y);
    vec3 wall = mix(vec3(1.0, 0.62, 0.3), vec3(0.55, 0.7, 0.85), step(0.8, fract(seed * 7.3)) * (1.0 - isShop));
    wall *= isBack > 0.5 ? 1.0 : 0.6;

    // Goods stand on boards; the lowest part is a counter.
    float isUpright = 1.0 - (1.0 - isBack) * step(toWall.y, toWall.x);
    vec2 shelf = vec2(isBack > 0.5 ? hit.x : hit.z, hit.y) * vec2(mix(17.0, 6.0, step(0.22, trade)), 6.0);
    float item = hash(floor(shelf) + floor(seed * 64.0));
    vec2 inCell = fract(shelf);
    // Books and boxes are square; loaves, hats and jars are round on top. Each shop keeps to a few colours.
    vec2 size = vec2(inCell.x - 0.5, inCell.y - 0.08) / vec2(0.3 + 0.17 * item, 0.4 + 0.42 * fract(item * 7.0));
    float isItem = step(trade < 0.4 ? max(abs(size.x), size.y) : dot(size, size), 1.0) * step(0.0, size.y) * step(0.1, item);
    vec3 goods = (0.55 + 0.45 * cos(6.28 * (item * 0.4 + trade * 9.0 + vec3(0.0, 0.17, 0.36)))) * (0.7 + 0.5 * size.y);
    vec3 shelves = mix(inCell.y < 0.08 ? vec3(0.5, 0.36, 0.22) : vec3(0.26, 0.17, 0.1), goods, isItem);
    wall = mix(wall, hit.y < 0.17 ? vec3(0.45, 0.3, 0.18) : shelves, isUpright * hasShelves * step(hit.y, 0.84));
    wall *= 1.0 - 0.55 * (1.0 - isShop) * isBack * step(hit.y, 0.36) * step(0.2, fract(hit.x * 1.3 + seed * 5.0));
    // The others are cafés: a dark counter and a row of small lamps.
    float isCafe = isShop * (1.0 - hasShelves);
    wall = mix(wall, vec3(0.24, 0.15, 0.1), isCafe * isUpright * step(hit.y, 0.38));
    wall += vec3(1.6, 1.1, 0.6) * isCafe * smoothstep(0.07, 0.03, length(vec2(fract(hit.x * 3.0 + hit.z * 3.0) - 0.5, (hit.y - 0.66) * 3.0)));
    float lamp = 1.0 - min(length(hit - vec3(0.5, 0.95, 0.4)) * 0.75, 0.8);
    return wall * (lamp + isCeiling * 0.3);
}

// Puts glass and rooms where the picture has holes. "tangent" points to where the picture's u grows.
void glaze(inout Look look, vec4 picture, vec3 view, vec3 flatNormal, vec3 tangent)
{
    float glass = 1.0 - picture.a;
    float isShop = step(0.01, look.emission.r);
    float seed = hash(floor(vUv) + vSurface.x * 17.0);
    // Walls are upright. The differences between pixels are too coarse from near, but tell on which side u grows.
    vec3 sideways = normalize(vec3(flatNormal.z, 0.0, -flatNormal.x) + 1e-5);
    sideways *= dot(sideways, tangent) < 0.0 ? -1.0 : 1.0;
    vec3 inside = vec3(dot(view, sideways), view.y, max(-dot(view, flatNormal), 0.05));
    vec2 inBay = fract(vUv);
    vec3 interior = room(inBay, inside, seed, isShop, hash(vec2(floor(vUv.x * 0.5), floor(vUv.y))));
    // Curtains and blinds: some are drawn, some half-way, most are open. Glass that is painted blue has none.
    float drawn = fract(seed * 13.7);
    float cloth = (1.0 - isShop) * step(picture.b - picture.r, 0.15) * step(0.5, drawn) * smoothstep(0.0, 0.01, inBay.y - mix(0.78, 0.1, (drawn - 0.5) * 2.0));
    interior = mix(interior, vec3(0.6, 0.42, 0.26), cloth);
    // Between one and five, while the sun is deep down in the east, most people sleep.
    float awake = 0.42 - 0.3 * smoothstep(0.25, 0.45, sunDirection.x) * step(0.3, -sunDirection.y);
    float isLit = step(seed, awake) * lightColor.w * (0.25 + seed * seed * 6.0);
    float strength = mix(isLit, look.emission.r * (1.8 + lightColor.w * 1.2), isShop);
    look.emission = interior * (strength + 0.08 * (1.0 - lightColor.w)) * glass;
    vec3 folds = vec3(0.36, 0.34, 0.3) * (0.76 + 0.48 * abs(fract(inBay.x * 24.0) - 0.5));
    look.albedo = mix(look.albedo, folds, glass * cloth);
    look.smoothness = mix(look.smoothness, 0.96, glass);
    look.reflectance = mix(look.reflectance, vec3(0.1), glass);
    look.normal = normalize(mix(look.normal, flatNormal, glass * 0.9));
}
