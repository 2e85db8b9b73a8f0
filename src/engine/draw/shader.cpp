/*
 * Builds a program in the constructor by compiling and attaching both stages, then linking.
 * Failures are only logged, so a Shader always comes out.
 */
#include "engine/draw/shader.h"

#include "engine/core/log.h"

namespace engine {
namespace {

void compile(GLuint program, GLenum kind, const char* text) {
  const GLuint shader = glCreateShader(kind);
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  GLint isFine = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &isFine);
  if (!isFine) {
    // Holds up to 1023 characters and a terminator; GL cuts off a longer log.
    char why[1024] = "";
    glGetShaderInfoLog(shader, sizeof why, nullptr, why);
    logError("The graphics driver refuses a shader: {}", why);
  }
  // A stage that failed is attached too, so linking then fails as well and logs a second message.
  glAttachShader(program, shader);
  glDeleteShader(shader);  // actually deleted with the program
}

}  // namespace

Shader::Shader(const char* vertexSource, const char* fragmentSource) : program_(glCreateProgram()) {
  compile(program_, GL_VERTEX_SHADER, vertexSource);
  compile(program_, GL_FRAGMENT_SHADER, fragmentSource);
  glLinkProgram(program_);
  GLint isFine = 0;
  glGetProgramiv(program_, GL_LINK_STATUS, &isFine);
  if (!isFine) {
    char why[1024] = "";
    glGetProgramInfoLog(program_, sizeof why, nullptr, why);
    logError("The graphics driver can't link a shader: {}", why);
  }
}

}  // namespace engine
