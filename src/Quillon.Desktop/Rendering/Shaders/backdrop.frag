in vec4 vColor;
in vec4 vWindow;
in vec2 vUv;
out vec4 result;

void main()
{
    // In three of five rows some neighbours have windows.
    vec2 row = floor(vUv), at = vUv - row;
    float dice = hash(row), from = fract(dice * 7.0) * 0.6, to = from + 0.2 + fract(dice * 31.0) * 0.2;
    bool isWindow = vUv.y > 0.0 && at.y < 0.23 && dice < 0.6 && at.x > from && at.x < to;
    result = isWindow ? vWindow : vColor;
}
