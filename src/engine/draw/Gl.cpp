/*
 * Builds shader programs and sends vertices to OpenGL ES in batches. A Stream is set up once by
 * create(), which records the layout in a vertex array; draw() then binds that and uploads.
 * Streams of quads share one index buffer, whose length sets the size of a batch. All of it needs
 * a current context.
 */
#include "engine/draw/Gl.h"

#include "engine/core/Log.h"

namespace engine::gl {

// The version line has to come first in a shader, so the texts passed in must not bring their own.
// A failure to compile shows when program() links.
static GLuint compile(GLenum kind, const char* text) {
    GLuint shader = glCreateShader(kind);
    const char* parts[] = {"#version 300 es\nprecision highp float;\n", text};
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    return shader;
}

GLuint program(const char* vertex, const char* fragment) {
    GLuint program = glCreateProgram();
    GLuint parts[] = {compile(GL_VERTEX_SHADER, vertex), compile(GL_FRAGMENT_SHADER, fragment)};
    for (GLuint part : parts)
        glAttachShader(program, part);
    glLinkProgram(program);
    GLint linked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (!linked) {
        char cause[1000] = "";
        for (GLuint part : parts) {
            glGetShaderInfoLog(part, sizeof cause, nullptr, cause);
            if (*cause) Log::error("shader: {}", cause);
        }
        glGetProgramInfoLog(program, sizeof cause, nullptr, cause);
        throw std::runtime_error(fmt::format("a shader does not link: {}", cause));
    }
    // Attached shaders live on until the program itself is deleted, so they can be let go here.
    for (GLuint part : parts)
        glDeleteShader(part);
    return program;
}

// Longer rows are drawn in several calls. Mesa's software renderer takes calls of more than 1024 indices
// apart in the middle of a quad, and fills upright ones slowly then.
static constexpr size_t quadsPerCall = 1024 / 6;

static GLuint quadIndices() {
    static GLuint buffer = 0;
    if (buffer) return buffer;
    std::vector<uint16_t> indices;
    indices.reserve(quadsPerCall * 6);
    for (size_t quad = 0; quad < quadsPerCall; ++quad)
        for (int corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(uint16_t(quad * 4 + size_t(corner)));
    glGenBuffers(1, &buffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 2), indices.data(), GL_STATIC_DRAW);
    return buffer;
}

void Stream::create(int stride, std::initializer_list<Attribute> attributes, bool quads) {
    stride_ = stride;
    quads_ = quads;
    glGenVertexArrays(1, &array_);
    glGenBuffers(1, &buffer_);
    glBindVertexArray(array_);
    // The vertex array remembers this binding, so it must be bound before. quadIndices() binds the
    // buffer only when it makes it, hence the call here.
    if (quads) glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, quadIndices());
    glBindBuffer(GL_ARRAY_BUFFER, buffer_);
    GLuint place = 0;
    for (const Attribute& one : attributes) {
        glEnableVertexAttribArray(place);
        // Places count up from 0 in the order of the list, which the shader's inputs must match.
        glVertexAttribPointer(place++, one.parts, one.type, one.normalized, stride,
                              reinterpret_cast<const void*>(size_t(one.offset)));
    }
    glBindVertexArray(0);
}

void Stream::draw(const void* vertices, size_t count) {
    if (!count) return;
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, buffer_);
    size_t most = quads_ ? quadsPerCall * 4 : count;
    for (size_t from = 0; from < count; from += most) {
        size_t some = std::min(most, count - from);
        // Each batch starts at vertex 0 of fresh storage, as the indices do. 1000 vertices of
        // quads go as 680 and 320, with 1020 and 480 indices.
        glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(some) * stride_,
                     static_cast<const char*>(vertices) + from * size_t(stride_), GL_STREAM_DRAW);
        if (quads_)
            glDrawElements(GL_TRIANGLES, GLsizei(some / 4 * 6), GL_UNSIGNED_SHORT, nullptr);
        else
            glDrawArrays(GL_TRIANGLES, 0, GLsizei(some));
    }
}

uint32_t packed(const Color& color) {
    // Adding a half rounds to the nearest: 0.5 gives 128, so the colour (1, 0.5, 0, 1) becomes
    // 0xFF0080FF, with red in the lowest byte.
    auto byte = [](float part) { return uint32_t(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

}  // namespace engine::gl
