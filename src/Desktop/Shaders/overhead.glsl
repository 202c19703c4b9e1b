// Spreads the heights of the view from above over their surroundings, so that what stands on the ground darkens it softly.
// A man or a car counts with its height; what is taller, such as a wall or a tree's crown, lets light in from the sides.
in vec2 screen;
uniform sampler2D mainTexture;
const float metres = 80;   // from depth 0 to 1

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
        float rise = (deepest - depths[i]) * metres;
        sum += (deepest - mix(min(rise, 1.6), 0.6, smoothstep(2.0, 5.0, rise)) / metres) * weight;
        weights += weight;
    }
    gl_FragDepth = sum / weights;
}
