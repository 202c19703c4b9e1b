// Passes over the finished image of a camera; "part" is the piece of the target that the camera fills.
in vec2 screen;
out vec4 result;
uniform sampler2D mainTexture;
uniform sampler2D secondTexture;
uniform vec4 part;
uniform vec4 tint;
uniform vec4 color;
uniform vec4 blockCount;
uniform vec4 blockSize;
uniform float amount;

vec3 image(vec2 at) { return texture(mainTexture, part.xy + clamp(at, 0.001, 0.999) * part.zw).rgb; }

void main() {
    vec2 at = screen * 0.5 + 0.5;
    vec3 shown = image(at);
#if defined(MOSAIC) || defined(SPRITES)
    vec2 block = floor(at * blockCount.xy);
    shown = image((block + 0.5) * blockSize.xy);
#endif
#ifdef SPRITES
    // The picture is a strip of square cells from dark to light.
    vec2 strip = vec2(textureSize(secondTexture, 0));
    float cells = max(1.0, floor(strip.x / strip.y)), light = dot(shown, vec3(0.3, 0.59, 0.11));
    vec2 inside = fract(at * blockCount.xy);
    vec4 cell = texture(secondTexture, vec2((min(floor(light * cells), cells - 1) + inside.x) / cells, inside.y));
    shown *= mix(vec3(1), cell.rgb, cell.a) * color.rgb;
#endif
#ifdef GREY
    shown = mix(shown, vec3(dot(shown, vec3(0.3, 0.59, 0.11))), amount);
#endif
#ifdef VIGNETTE
    shown *= 1 - amount * dot(screen, screen) * 0.5;
#endif
    result = vec4(shown * tint.rgb, 1);
}
