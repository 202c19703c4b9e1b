// Spreads the heights of the view from above over their surroundings, so that what stands on the ground darkens it softly.
// Whatever rises more than a man's height above its surroundings counts no more than that.
in vec2 screen;
uniform sampler2D mainTexture;
const float manHeight = 1.6 / 80;

void main() {
    vec2 texel = 1.0 / vec2(textureSize(mainTexture, 0)), at = screen * 0.5 + 0.5;
    float depths[16], deepest = 0, sum = 0, weights = 0;
    for (int i = 0; i < 16; i++) {
        depths[i] = texture(mainTexture, at + (vec2(i & 3, i >> 2) - 1.5) * 1.4 * texel).r;   // between texels: each look-up sees four
        deepest = max(deepest, depths[i]);
    }
    for (int i = 0; i < 16; i++) {
        vec2 way = (vec2(i & 3, i >> 2) - 1.5) * 1.4;
        float weight = exp(-dot(way, way) / 5.0);
        sum += max(depths[i], deepest - manHeight) * weight;
        weights += weight;
    }
    gl_FragDepth = sum / weights;
}
