// What all shaders know of the frame. The same fields, in the same order, stand in FrameData.cs.
layout(std140) uniform Frame {
    mat4 worldToClip;
    mat4 clipToWorld;
    mat4 worldToShadow[2];   // near and far part of the shadow map
    vec4 eye;                // xyz; w: seconds
    vec4 eyeForward;         // xyz; w: 1 when orthographic
    vec4 sunDirection;       // towards the sun; w: how dark shadows are
    vec4 sunLight;           // linear light
    vec4 skyLight;           // ambient from above; w: how much of what lies behind cutAway is gone
    vec4 groundLight;        // ambient from below; w: how much room people leave before the eye
    vec4 zenith;             // sky straight up; w: how many clouds
    vec4 horizon;            // sky and haze at the horizon; w: haze per metre
    vec4 nearShadow;         // the ball that the sharp part of the shadow map covers; w: radius
    vec4 farShadow;          // the same for the coarse part
    vec4 overhead;           // middle of the view from above; w: half its width
    vec4 subject;            // middle of whom the picture is about; w: half his width, 0 for nobody
    vec4 ground;             // the plane he stands on
    vec4 cutAway;            // the plane of a wall that the eye looks through from behind
    vec4 lampPlace[8];       // xyz; w: reach in metres, 0 ends the list
    vec4 lampLight[8];       // linear light; w: cosine of a spot's edge, -1 for a lamp without direction
    vec4 lampDirection[8];
};

// Colours are given as seen on the screen; light is added up in linear values. A square is near enough and cheap.
vec3 toLinear(vec3 c) { return c * c; }
vec3 toScreen(vec3 c) { return sqrt(c); }
