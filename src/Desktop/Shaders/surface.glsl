// The fragment stage of the whole material family; each member is this file with its own switches.
in vec3 position;
in vec3 normal;
in vec2 uv;
in vec4 color;
in vec3 local;
in vec3 localNormal;
flat in vec4 values;        // x: amount, y: rim light, z: glow
flat in vec4 secondColor;

uniform sampler2D mainTexture;
uniform sampler2D secondTexture;

out vec4 result;

float grain(vec2 at) { return fract(sin(dot(floor(at), vec2(12.9898, 78.233))) * 43758.5453); }

#ifdef FACADE
// Storeys and windows on any wall, by size in metres: a plain box reads as a house.
vec3 facade(vec3 wall, vec3 facing, out float glass) {
    glass = 0;
    vec2 at = abs(localNormal.x) > 0.5 ? local.zy : local.xy;
    vec2 cell = max(secondColor.xy, vec2(0.5));
    vec2 place = at / cell, inside = abs(fract(place) - 0.5) * 2;
    vec2 soft = fwidth(place) * 2;
    float far = clamp(max(soft.x, soft.y) * 0.8, 0, 1);
    vec2 edge = smoothstep(secondColor.zw + soft, secondColor.zw - soft, inside);
    float window = mix(edge.x * edge.y, secondColor.z * secondColor.w, far);
    if (abs(localNormal.y) > 0.5) return wall;
    float shade = mix(grain(place), 0.5, far);
    vec3 sky = mix(toLinear(zenith.rgb), toLinear(horizon.rgb), 0.35 + 0.4 * shade);
    float sill = mix(smoothstep(0.9 - soft.y, 0.9 + soft.y, inside.y) * 0.12, 0.02, far);
    glass = window;
    return mix(wall * (1 - sill), sky * 0.42, window * 0.85);
}
#endif

void main() {
    vec4 base = color;
#ifdef TEXTURED
    base *= texture(mainTexture, uv);
#endif
    vec3 shown = toLinear(base.rgb);
    vec3 facing = normalize(gl_FrontFacing ? normal : -normal);

#ifdef STIPPLE
    // A fine screen of holes: half hidden without sorting.
    ivec2 dot4 = ivec2(gl_FragCoord.xy / max(1.0, values.z)) & 3;
    int order = ((dot4.x ^ dot4.y) & 1) * 8 + (dot4.y & 1) * 4 + (((dot4.x ^ dot4.y) >> 1) & 1) * 2 + (dot4.y >> 1);
    if ((float(order) + 0.5) / 16.0 > base.a * (1 - values.x)) discard;
#endif
#ifdef DISSOLVE
    float noise = 0.5 + 0.25 * (sin(local.x * 17 + sin(local.y * 13) * 2) + sin(local.y * 19 + local.z * 23 + sin(local.x * 11)));
    float left = noise * 0.98 + 0.01 - values.x;
    if (left < 0) discard;
    shown = mix(secondColor.rgb * secondColor.rgb * 2.5, shown, smoothstep(0.0, 0.08, left));
#endif

#ifdef CUTOUT
    if (base.a < 0.5) discard;
#endif
#if defined(FACADE)
    float glass;
    shown = facade(shown, facing, glass);
#endif
#ifdef LIT
    shown *= lightOn(position, facing);
    vec3 toEye = normalize(eye.xyz - position);
    float rim = 1 - max(dot(facing, toEye), 0);
    shown += skyLight.rgb * rim * rim * rim * values.y * (0.6 + 0.4 * facing.y);
#endif
#ifdef GLOW
    shown += toLinear(base.rgb) * values.z;
#endif
#ifdef SEETHROUGH
    float edge = 1 - abs(dot(facing, normalize(eye.xyz - position)));
    base.a *= mix(0.15, 1.0, edge * edge) * (1 - values.x);
#endif
#ifdef HAZE
    shown = inHaze(shown, position);
#endif
    result = vec4(toScreen(shown), base.a);
}
