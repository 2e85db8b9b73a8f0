#include "engine/draw/renderer.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <glm/gtc/type_ptr.hpp>
#include <string>

#include "engine/draw/driver.h"
#include "engine/draw/mipmaps.h"
#include "engine/draw/shader.h"
#include "engine/draw/textures.h"

namespace engine {
namespace {

// Colours are multiplied by their alpha from here on, as the textures are. A processor that draws by itself feels
// each step for each pixel, so what most things don't need stands in programs of its own, and what is the same for
// a whole triangle is worked out at its corners.
constexpr const char* vertexText = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 over;
uniform mat4 camera;
out vec2 place;
out vec4 tint;
#ifdef COVERED
out vec4 cover;
#endif
void main() {
  gl_Position = camera * vec4(position, 1.0);
  place = vec2(uv.x, 1.0 - uv.y);  // the top row of a picture is its first
  tint = vec4(color.rgb * color.a, color.a);
#ifdef COVERED
  tint.rgb *= 1.0 - over.a;
  // Its last part says how steeply the picture's alpha falls: without soft shadows where only the shape is left.
  cover = vec4(over.rgb * over.a * color.a, over.a > 0.99 ? 2.2 : 1.0);
#endif
})";

constexpr const char* fragmentText = R"(
in vec2 place;
in vec4 tint;
uniform sampler2D picture;
out vec4 result;
#ifdef COVERED
in vec4 cover;
#endif
#ifdef GREY
uniform float grey;
#endif
void main() {
  vec4 color = texture(picture, place);
#ifdef COVERED
  color.a = max((color.a - 1.0) * cover.a + 1.0, 0.0);
  result = color * tint;
  result.rgb += cover.rgb * color.a;
#else
  result = color * tint;
#endif
#ifdef GREY
  result.rgb = mix(result.rgb, vec3(dot(result.rgb, vec3(0.299, 0.587, 0.114))), grey);
#endif
})";

struct Program {
  explicit Program(const std::string& head) : shader((head + vertexText).c_str(), (head + fragmentText).c_str()) {}
  Shader shader;
  GLint camera = shader.uniform("camera");
  GLint grey = shader.uniform("grey");  // -1 where there is none
};

void setBlend(Blend blend) {
  switch (blend) {
    case Blend::Normal:
      return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case Blend::Add:
      return glBlendFunc(GL_ONE, GL_ONE);
    case Blend::Multiply:
      return glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
  }
}

void setClip(Rect clip, PixelRect place) {
  if (clip == Rect{}) return glScissor(place.left, place.bottom, place.width, place.height);
  const auto edge = [](float at, int last) { return std::clamp(static_cast<int>(std::lround(at)), 0, last); };
  const int left = edge(clip.x, place.width), right = edge(clip.right(), place.width);
  const int bottom = edge(clip.y, place.height), top = edge(clip.top(), place.height);
  glScissor(place.left + left, place.bottom + bottom, std::max(0, right - left), std::max(0, top - bottom));
}

// Something of each kind that a fight draws.
DrawList everyKind(const Bitmap& picture) {
  constexpr std::uint32_t triangle[] = {0, 1, 2};
  DrawList list;
  list.clear({});
  for (const float size : {0.0f, 1.0f})  // see Mipmaps: without a size it can't be told which copy it needs
    for (const auto& [blend, over] : {std::pair(Blend::Normal, 0u), {Blend::Add, 0u}, {Blend::Normal, 1u << 31}}) {
      const Vertex corners[] = {{.over = over},
                                {.position = {size, 0, 0}, .uv = {size, 0}, .over = over},
                                {.position = {0, size, 0}, .uv = {0, size}, .over = over}};
      list.add({.picture = &picture, .blend = blend}, corners, triangle);
    }
  return list;
}

const void* offset(std::size_t bytes) { return reinterpret_cast<const void*>(bytes); }

}  // namespace

struct Renderer::Gl {
  Program plain{"#version 330 core\n"};
  Program covered{"#version 330 core\n#define COVERED\n"};
  Program full{"#version 330 core\n#define COVERED\n#define GREY\n"};
  Textures textures;
  Mipmaps copies;
  GLuint layout = 0;
  GLuint buffers[2] = {0, 0};  // vertices and indices
  PixelRect drawn;
  bool isProcessor = isDrawnByProcessor();

  Gl();
  ~Gl();
  void clear(Color background, PixelRect place);
  void drawBatches(const DrawList& list, PixelRect place);
};

Renderer::Gl::Gl() {
  glGenVertexArrays(1, &layout);
  glGenBuffers(2, buffers);
  glBindVertexArray(layout);
  glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
  for (GLuint attribute = 0; attribute < 4; ++attribute) glEnableVertexAttribArray(attribute);
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, position)));
  glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, uv)));
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), offset(offsetof(Vertex, color)));
  glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), offset(offsetof(Vertex, over)));
}

Renderer::Gl::~Gl() {
  glDeleteBuffers(2, buffers);
  glDeleteVertexArrays(1, &layout);
}

void Renderer::Gl::clear(Color background, PixelRect place) {
  glDisable(GL_SCISSOR_TEST);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  glEnable(GL_SCISSOR_TEST);
  setClip({}, place);
  glClearColor(background.r, background.g, background.b, 1);
  glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::Gl::drawBatches(const DrawList& list, PixelRect place) {
  const DrawList::Batch* last = nullptr;
  const Program* program = nullptr;
  // A processor that draws sorts the triangles on one core, and its other cores only begin to paint when they are
  // told to. In a busy picture the room, which comes first and has many pixels for few triangles, is painted while
  // the rest is sorted. In a quiet one, or more often than once, waking them costs more than it saves.
  constexpr std::size_t busy = 4500 * 3;
  const std::size_t headStart = isProcessor && list.indices().size() > busy ? list.indices().size() / 5 : 0;
  for (const DrawList::Batch& batch : list.batches()) {
    const DrawState& state = batch.state;
    const Program& needed = state.grey > 0 ? full : batch.isCovered ? covered : plain;
    const bool isOther = program != &needed;
    program = &needed;
    if (isOther) program->shader.use();
    if (isOther || batch.camera != last->camera)
      glUniformMatrix4fv(program->camera, 1, GL_FALSE,
                         glm::value_ptr(list.cameras()[static_cast<std::size_t>(batch.camera)]));
    if (program == &full && (isOther || state.grey != last->state.grey)) glUniform1f(full.grey, state.grey);
    if (!last || state.blend != last->state.blend) setBlend(state.blend);
    if (!last || state.clip != last->state.clip) setClip(state.clip, place);
    if (!last || state.picture != last->state.picture) glBindTexture(GL_TEXTURE_2D, textures.find(state.picture));
    copies.choose(list, batch, Vec2(place.width, place.height));
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.indexCount), GL_UNSIGNED_INT,
                   offset(std::size_t{batch.firstIndex} * sizeof(std::uint32_t)));
    if (batch.firstIndex < headStart && headStart <= batch.firstIndex + batch.indexCount) glFlush();
    last = &batch;
  }
}

// A driver translates a program when it first meets it together with a way of blending and of reading pictures.
// Where the processor draws, that takes 30 ms each time, and the player would feel it in the middle of a fight.
Renderer::Renderer() : gl_(std::make_unique<Gl>()) {
  Bitmap picture;  // its sides are no powers of two, as with most: for those a driver has programs of their own
  picture.width = picture.height = 3;
  picture.pixels.resize(std::size_t{3} * 3 * 4);
  draw(everyKind(picture), 1, 1);
}
Renderer::~Renderer() = default;

void Renderer::draw(const DrawList& list, PixelRect place) {
  gl_->drawn = place;
  gl_->textures.dropGone();
  gl_->clear(list.background(), place);

  glViewport(place.left, place.bottom, place.width, place.height);
  glEnable(GL_BLEND);
  glBindVertexArray(gl_->layout);
  // Whole new contents each time: the driver gives fresh memory while the card still reads the old.
  glBindBuffer(GL_ARRAY_BUFFER, gl_->buffers[0]);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(list.vertices().size_bytes()), list.vertices().data(),
               GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(list.indices().size_bytes()),
               list.indices().data(), GL_STREAM_DRAW);
  gl_->drawBatches(list, place);
}

Bitmap Renderer::read(int width, int height) const {
  Bitmap picture;
  picture.width = width;
  picture.height = height;
  const std::size_t row = static_cast<std::size_t>(width) * 4;
  picture.pixels.resize(row * static_cast<std::size_t>(height));
  glReadPixels(gl_->drawn.left, gl_->drawn.bottom, width, height, GL_RGBA, GL_UNSIGNED_BYTE,
               picture.pixels.data());
  for (std::size_t i = 3; i < picture.pixels.size(); i += 4) picture.pixels[i] = 255;  // a screen is not clear
  for (int y = 0; y < height / 2; ++y) {
    const auto lower = picture.pixels.begin() + static_cast<std::ptrdiff_t>(row) * y;
    const auto upper = picture.pixels.begin() + static_cast<std::ptrdiff_t>(row) * (height - 1 - y);
    std::swap_ranges(lower, lower + static_cast<std::ptrdiff_t>(row), upper);
  }
  return picture;
}

}  // namespace engine
