// One triangle over the whole target.
out vec2 screen;
void main() {
    screen = vec2((gl_VertexID & 1) * 4 - 1, (gl_VertexID & 2) * 2 - 1);
    gl_Position = vec4(screen, 1, 1);
}
