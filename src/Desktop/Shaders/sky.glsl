// Gradient, sun and clouds behind everything else.
in vec2 screen;
out vec4 result;
uniform sampler2D cloudTexture;

void main() {
    vec4 far = clipToWorld * vec4(screen, 1, 1);
    vec3 direction = normalize(far.xyz / far.w - eye.xyz);
    vec3 sky = skyAt(direction);

    float disc = max(dot(direction, sunDirection.xyz), 0);
    sky += vec3(1.0, 0.9, 0.7) * smoothstep(0.9993, 0.9997, disc) + vec3(0.25, 0.2, 0.12) * pow(disc, 200.0);

    // A full turn around the horizon and half the way up.
    vec2 at = vec2(atan(direction.x, direction.z) / 6.2831853 + eye.w * 0.0002, asin(clamp(direction.y, -1.0, 1.0)) / 0.785);
    vec4 cloud = textureLod(cloudTexture, vec2(at.x, clamp(at.y, 0.002, 0.998)), 0.0);
    float cover = cloud.r * step(cloud.b, zenith.w) * step(0.0, at.y) * (1 - smoothstep(0.9, 0.99, at.y));
    vec3 shaded = mix(toLinear(zenith.rgb), vec3(0.78, 0.82, 0.88), 0.75);
    vec3 white = mix(shaded, vec3(1.0, 0.985, 0.96), smoothstep(0.3, 0.95, cloud.g));
    sky = mix(sky, mix(toLinear(horizon.rgb), white, 0.35 + 0.6 * smoothstep(0.0, 0.5, at.y)), cover * 0.94);
    result = vec4(toScreen(sky), 1);
}
