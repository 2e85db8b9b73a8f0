// A GL program, built from vertex and fragment shader source. Needs a current GL context for its whole lifetime. A
// compile error is logged, and whatever is drawn with the program is then invisible.
#pragma once

#include <epoxy/gl.h>

namespace engine {

class Shader {
 public:
  Shader(const char* vertexSource, const char* fragmentSource);
  ~Shader() { glDeleteProgram(program_); }
  Shader(const Shader&) = delete;
  Shader& operator=(const Shader&) = delete;

  void use() const { glUseProgram(program_); }
  GLint uniform(const char* name) const { return glGetUniformLocation(program_, name); }

 private:
  GLuint program_ = 0;
};

}  // namespace engine
