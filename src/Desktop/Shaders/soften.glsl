// Mean of the neighbourhood, for panels that blur what lies behind them.
in vec2 screen;
out vec4 result;
uniform sampler2D mainTexture;
uniform float size;   // distance between the samples, texels

void main() {
    vec2 texel = size / vec2(textureSize(mainTexture, 0)), at = screen * 0.5 + 0.5;
    vec3 sum = vec3(0);
    float weights = 0;
    for (int y = -3; y <= 3; y++)
        for (int x = -3; x <= 3; x++) {
            float weight = exp(-float(x * x + y * y) / 6.0);
            sum += texture(mainTexture, at + vec2(x, y) * texel).rgb * weight;
            weights += weight;
        }
    result = vec4(sum / weights, 1);
}
