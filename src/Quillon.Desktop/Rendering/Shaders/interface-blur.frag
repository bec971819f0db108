uniform sampler2D uSource;
uniform vec2 uStep;
in vec2 vUv;
out vec4 oColor;
void main()
{
    vec4 sum = textureLod(uSource, vUv, 0.0) * 0.2270270;
    sum += (textureLod(uSource, vUv + uStep * 1.3846154, 0.0) + textureLod(uSource, vUv - uStep * 1.3846154, 0.0)) * 0.3162162;
    sum += (textureLod(uSource, vUv + uStep * 3.2307692, 0.0) + textureLod(uSource, vUv - uStep * 3.2307692, 0.0)) * 0.0702703;
    oColor = sum;
}
