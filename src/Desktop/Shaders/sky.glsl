// Gradient, sun and a few flat clouds behind everything else.
in vec2 screen;
out vec4 result;
uniform sampler2D cloudTexture;

void main() {
    vec4 far = clipToWorld * vec4(screen, 1, 1);
    vec3 direction = normalize(far.xyz / far.w - eye.xyz);
    vec3 sky = skyAt(direction);
    if (direction.y > 0.02 && zenith.w > 0) {
        vec2 at = direction.xz / (direction.y + 0.12) * 0.16 + eye.w * 0.0006;
        float cloud = texture(cloudTexture, at).r;
        float cover = smoothstep(1 - zenith.w, 1 - zenith.w + 0.18, cloud) * smoothstep(0.02, 0.22, direction.y);
        float lit = 0.86 + 0.14 * smoothstep(0.2, 0.9, texture(cloudTexture, at + sunDirection.xz * 0.012).r);
        sky = mix(sky, vec3(1.02, 1.0, 0.97) * lit, cover * 0.75);
    }
    float disc = dot(direction, sunDirection.xyz);
    sky += vec3(1.0, 0.9, 0.7) * smoothstep(0.9993, 0.9997, disc);
    result = vec4(toScreen(sky), 1);
}
