out vec4 result;
uniform sampler2D picture;
uniform vec4 tint;

// The picture was taken from behind the glass, so left and right change places. What glows in it keeps glowing, but the
// flat glass has no corners that could get less light.
void main()
{
    vec4 seen = texelFetch(picture, ivec2(screen.x - gl_FragCoord.x, gl_FragCoord.y), 0);
    result = vec4(seen.rgb * tint.rgb, max(seen.a, 0.5));
}
