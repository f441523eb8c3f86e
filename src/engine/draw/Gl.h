#pragma once
#include <GLES3/gl3.h>

#include <initializer_list>
#include <vector>

#include "engine/core/Maths.h"

// The few things that all drawing shares of OpenGL ES 3.0.
namespace engine::gl {

// A linked program. A fault in its text ends the program: it can only come from us.
GLuint program(const char* vertex, const char* fragment);

struct Attribute {
    int parts;
    GLenum type;
    bool normalized;
    int offset;
};

// Vertices that are written anew for each picture.
class Stream {
public:
    void create(int stride, std::initializer_list<Attribute> attributes, bool quads);
    // With `quads`, four vertices make one, in the order of a walk round it.
    void draw(const void* vertices, size_t count);
    size_t stride() const { return size_t(stride_); }

private:
    GLuint array_ = 0, buffer_ = 0;
    int stride_ = 0;
    bool quads_ = false;
};

// Bytes r, g, b, a, held between 0 and 255.
uint32_t packed(const Color& color);

}  // namespace engine::gl
