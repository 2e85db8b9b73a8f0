// A program on the graphics card, made from its two texts. Needs a current context all its life. A text that the
// driver refuses is logged, and what is drawn with it is not seen.
#pragma once

#include <epoxy/gl.h>

namespace engine {

class Shader {
 public:
  Shader(const char* vertexText, const char* fragmentText);
  ~Shader() { glDeleteProgram(program_); }
  Shader(const Shader&) = delete;
  Shader& operator=(const Shader&) = delete;

  void use() const { glUseProgram(program_); }
  GLint uniform(const char* name) const { return glGetUniformLocation(program_, name); }

 private:
  GLuint program_ = 0;
};

}  // namespace engine
