// The same as interface-blur.frag in one pass, and rougher: a spiral of single pixels.
uniform sampler2D uSource;
in vec2 vUv;
out vec4 oColor;
void main()
{
    vec2 size = vec2(textureSize(uSource, 0));
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 24; i++)
    {
        vec2 aside = vec2(cos(float(i) * 2.4), sin(float(i) * 2.4)) * (sqrt(float(i) + 0.5) * 0.012 * size.y);
        sum += texelFetch(uSource, ivec2(clamp(vUv * size + aside, vec2(0.0), size - 1.0)), 0).rgb;
    }
    oColor = vec4(sum / 24.0, 1.0);
}
