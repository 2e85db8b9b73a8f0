#include "engine/draw/renderer.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <glm/gtc/type_ptr.hpp>
#include <string>

#include "engine/draw/draw_calls.h"
#include "engine/draw/driver.h"
#include "engine/draw/mipmaps.h"
#include "engine/draw/shader.h"
#include "engine/draw/textures.h"
#include "engine/draw/world_target.h"

namespace engine {
namespace {

// From here on colours are premultiplied by alpha, like the textures. In a software renderer every per-pixel
// instruction counts, so rare features are separate shader variants, and whatever can be computed per vertex is.
constexpr const char* vertexText = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 over;
uniform mat4 camera;
out vec2 texCoord;
out vec4 tint;
#ifdef OVERLAY
out vec3 cover;
#endif
#ifdef SILHOUETTES
out float falloff;
#endif
void main() {
  gl_Position = camera * vec4(position, 1.0);
  texCoord = vec2(uv.x, 1.0 - uv.y);  // bitmaps store their top row first
  tint = vec4(color.rgb * color.a, color.a);
#ifdef OVERLAY
  tint.rgb *= 1.0 - over.a;
  cover = over.rgb * over.a * color.a;
#endif
#ifdef SILHOUETTES
  // This steepens the texture's alpha falloff, which removes soft shadows from a pure silhouette.
  falloff = over.a > 0.99 ? 2.2 : 1.0;
#endif
})";

constexpr const char* fragmentText = R"(
in vec2 texCoord;
in vec4 tint;
uniform sampler2D image;
out vec4 result;
#ifdef OVERLAY
in vec3 cover;
#endif
#ifdef SILHOUETTES
in float falloff;
#endif
#ifdef GREY
uniform float grey;
#endif
void main() {
#ifdef UNTEXTURED
  vec4 color = vec4(1.0);
#else
  vec4 color = texture(image, texCoord);
#endif
#ifdef SOLID
  if (color.a < 0.75) discard;
#endif
#ifdef SILHOUETTES
  color.a = max((color.a - 1.0) * falloff + 1.0, 0.0);
#endif
  result = color * tint;
#ifdef OVERLAY
  result.rgb += cover * color.a;
#endif
#ifdef GREY
  result.rgb = mix(result.rgb, vec3(dot(result.rgb, vec3(0.299, 0.587, 0.114))), grey);
#endif
})";

struct Program {
  explicit Program(const std::string& head) : shader((head + vertexText).c_str(), (head + fragmentText).c_str()) {}
  Shader shader;
  GLint camera = shader.uniform("camera");
  GLint grey = shader.uniform("grey");  // -1 in variants without it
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

void setStencil(Stencil stencil) {
  if (stencil == Stencil::Ignore) return glDisable(GL_STENCIL_TEST);
  glEnable(GL_STENCIL_TEST);
  const bool clears = stencil == Stencil::Clear;
  glStencilFunc(clears ? GL_ALWAYS : GL_NOTEQUAL, clears ? 0 : 1, 0xFF);
  glStencilOp(GL_KEEP, GL_KEEP, stencil == Stencil::Unmarked ? GL_KEEP : GL_REPLACE);
}

void setClip(Rect clip, PixelRect viewport) {
  if (clip == Rect{}) return glScissor(viewport.left, viewport.bottom, viewport.width, viewport.height);
  const auto edge = [](float at, int last) { return std::clamp(static_cast<int>(std::lround(at)), 0, last); };
  const int left = edge(clip.x, viewport.width), right = edge(clip.right(), viewport.width);
  const int bottom = edge(clip.y, viewport.height), top = edge(clip.top(), viewport.height);
  glScissor(viewport.left + left, viewport.bottom + bottom, std::max(0, right - left), std::max(0, top - bottom));
}

Bitmap blankBitmap(int width, int height) {
  Bitmap bitmap;
  bitmap.width = width;
  bitmap.height = height;
  bitmap.pixels.resize(std::size_t{4} * static_cast<std::size_t>(width * height));
  return bitmap;
}

// Drivers compile separate code for a width or a height that is a power of two. Most textures have neither.
struct WarmUpTextures {
  Bitmap usual = blankBitmap(3, 3), square = blankBitmap(4, 4), wide = blankBitmap(4, 3), tall = blankBitmap(3, 4);
  Bitmap glyphs = blankBitmap(4, 4);
};

// Returns a draw list with every kind of render state that a run uses, to warm up the shaders.
DrawList warmUpList(const WarmUpTextures& textures, bool isWorld) {
  const auto& [bitmap, square, wide, tall, glyphs] = textures;
  constexpr std::uint32_t triangle[] = {0, 1, 2};
  constexpr std::uint32_t overlay = 1u << 31, silhouette = ~0u;
  const std::pair<DrawState, std::uint32_t> kinds[] = {
      {{.texture = &bitmap}, 0},
      {{.texture = &bitmap, .blend = Blend::Add}, 0},
      {{.texture = &bitmap}, overlay},
      {{.texture = &bitmap}, silhouette},
      {{.texture = &bitmap, .grey = 1}, 0},
      {{.texture = &square}, 0},
      {{.texture = &square, .blend = Blend::Add}, 0},
      {{.texture = &wide}, 0},
      {{.texture = &tall}, 0},
      {{.texture = &glyphs}, 0},
      {{}, 0},
      {{.stencil = Stencil::Clear}, 0},
      {{.texture = &bitmap, .stencil = Stencil::Mark}, 0},
      {{.texture = &bitmap, .stencil = Stencil::Unmarked}, silhouette}};
  DrawList list;
  list.clear({});
  // The first size gets the default sampler, the second that of a small mip level, and the third that of none.
  for (const float size : {0.0f, 1.0f, 16.0f})
    for (const auto& [state, over] : kinds) {
      const Vertex corners[] = {{.over = over},
                                {.position = {size, 0, 0}, .uv = {1, 0}, .over = over},
                                {.position = {0, size, 0}, .uv = {0, 1}, .over = over}};
      list.add(state, corners, triangle);
    }
  if (isWorld) list.endWorld();
  return list;
}

// NOLINTNEXTLINE(performance-no-int-to-ptr): OpenGL takes offsets into a buffer as pointers.
const void* offset(std::size_t bytes) { return reinterpret_cast<const void*>(bytes); }

}  // namespace

struct Renderer::Gl {
  Program plain{"#version 330 core\n"};
  Program untextured{"#version 330 core\n#define UNTEXTURED\n"};
  Program overlay{"#version 330 core\n#define OVERLAY\n"};
  Program silhouettes{"#version 330 core\n#define OVERLAY\n#define SILHOUETTES\n"};
  Program full{"#version 330 core\n#define OVERLAY\n#define SILHOUETTES\n#define GREY\n"};
  Program solid{"#version 330 core\n#define OVERLAY\n#define SILHOUETTES\n#define SOLID\n"};
  Textures textures;
  Mipmaps mipmaps;
  WorldTarget worldTarget;
  GLuint layout = 0;
  GLuint buffers[2] = {0, 0};  // vertices and indices
  PixelRect drawn;
  bool isSoftware = isSoftwareRenderer();
  DrawCalls calls{isSoftware};

  Gl();
  ~Gl();
  void clear(Color background, PixelRect viewport);
  const Program& programFor(const DrawList::Batch& batch) const;
  void upload(const DrawList& list, PixelRect viewport);
  void draw(const DrawList& list, PixelRect viewport);
  void drawCalls(const DrawList& list, std::span<const DrawCalls::Call> part, PixelRect viewport);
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

void Renderer::Gl::clear(Color background, PixelRect viewport) {
  glDisable(GL_SCISSOR_TEST);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  glEnable(GL_SCISSOR_TEST);
  setClip({}, viewport);
  glClearColor(background.r, background.g, background.b, 1);
  glClear(GL_COLOR_BUFFER_BIT);
}

const Program& Renderer::Gl::programFor(const DrawList::Batch& batch) const {
  if (batch.state.stencil == Stencil::Mark) return solid;
  if (batch.state.grey > 0) return full;
  if (batch.overlay == Overlay::Silhouettes) return silhouettes;
  if (batch.overlay == Overlay::Colors) return overlay;
  return batch.state.texture ? plain : untextured;
}

void Renderer::Gl::upload(const DrawList& list, PixelRect viewport) {
  drawn = viewport;
  textures.beginFrame();
  // This includes the textures of batches that need no call: see uploadEarly().
  for (const DrawList::Batch& batch : list.batches())
    textures.prepare(batch.state.texture, batch.camera < list.worldCameras());
  calls.plan(list, Vec2(viewport.width, viewport.height));
  glEnable(GL_BLEND);
  glBindVertexArray(layout);
  // Replaces the whole buffers (orphaning), so the driver supplies new memory while the GPU still reads the old.
  glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(list.vertices().size_bytes()), list.vertices().data(),
               GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(calls.indices().size_bytes()),
               calls.indices().data(), GL_STREAM_DRAW);
}

void Renderer::Gl::draw(const DrawList& list, PixelRect viewport) {
  upload(list, viewport);
  const std::span<const DrawCalls::Call> all = calls.calls();
  const auto isOfWorld = [&](const DrawCalls::Call& call) { return call.camera < list.worldCameras(); };
  const auto worldCalls = static_cast<std::size_t>(std::ranges::find_if_not(all, isOfWorld) - all.begin());
  if (worldCalls > 0) {
    const PixelRect target = worldTarget.begin(viewport, calls.filledPixels());
    clear(list.background(), target);
    drawCalls(list, all.first(worldCalls), target);
    worldTarget.end();
  }
  clear(list.background(), viewport);
  if (worldCalls > 0) {
    mipmaps.use(std::nullopt);
    worldTarget.show(viewport);
  }
  drawCalls(list, all.subspan(worldCalls), viewport);
}

void Renderer::Gl::drawCalls(const DrawList& list, std::span<const DrawCalls::Call> part, PixelRect viewport) {
  glViewport(viewport.left, viewport.bottom, viewport.width, viewport.height);
  const DrawList::Batch* last = nullptr;
  const Program* program = nullptr;
  // A software renderer bins triangles on one core, and its other cores start to rasterise only on a flush. In a
  // busy frame we flush early, so that the room, which comes first and has many pixels for few triangles, is
  // rasterised while the rest is binned. In a quiet frame, or more than once, a flush costs more than it saves.
  constexpr std::size_t busy = 4500 * 3;
  const std::size_t headStart = isSoftware && calls.indices().size() > busy ? calls.indices().size() / 5 : 0;
  for (const DrawCalls::Call& call : part) {
    const DrawState& state = call.state;
    const Program& needed = programFor(call);
    const bool isOther = program != &needed;
    program = &needed;
    if (isOther) program->shader.use();
    if (isOther || call.camera != last->camera)
      glUniformMatrix4fv(program->camera, 1, GL_FALSE,
                         glm::value_ptr(list.cameras()[static_cast<std::size_t>(call.camera)]));
    if (program == &full && (isOther || state.grey != last->state.grey)) glUniform1f(full.grey, state.grey);
    if (!last || state.blend != last->state.blend) setBlend(state.blend);
    if (!last || state.stencil != last->state.stencil) setStencil(state.stencil);
    if (!last || state.clip != last->state.clip) setClip(state.clip, viewport);
    if (!last || state.texture != last->state.texture) glBindTexture(GL_TEXTURE_2D, textures.find(state.texture));
    mipmaps.use(call.mipLevel);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.indexCount), GL_UNSIGNED_INT,
                   offset(std::size_t{call.firstIndex} * sizeof(std::uint32_t)));
    if (call.firstIndex < headStart && headStart <= call.firstIndex + call.indexCount) glFlush();
    last = &call;
  }
}

// Warms up the shaders. A driver compiles a program on its first use with each blend mode and sampler state. In a
// software renderer that takes 30 ms each time, which would cause hitches in the middle of a fight.
Renderer::Renderer() : gl_(std::make_unique<Gl>()) {
  WarmUpTextures textures;
  textures.glyphs.rowVersions.resize(4);
  for (const bool isWorld : {true, false}) draw(warmUpList(textures, isWorld), 1, 1);
}
Renderer::~Renderer() = default;

void Renderer::draw(const DrawList& list, PixelRect viewport) { gl_->draw(list, viewport); }

Bitmap Renderer::read(int width, int height) const {
  Bitmap bitmap;
  bitmap.width = width;
  bitmap.height = height;
  const std::size_t row = static_cast<std::size_t>(width) * 4;
  bitmap.pixels.resize(row * static_cast<std::size_t>(height));
  glReadPixels(gl_->drawn.left, gl_->drawn.bottom, width, height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
  for (std::size_t i = 3; i < bitmap.pixels.size(); i += 4) bitmap.pixels[i] = 255;  // screenshots are opaque
  for (int y = 0; y < height / 2; ++y) {
    const auto lower = bitmap.pixels.begin() + static_cast<std::ptrdiff_t>(row) * y;
    const auto upper = bitmap.pixels.begin() + static_cast<std::ptrdiff_t>(row) * (height - 1 - y);
    std::swap_ranges(lower, lower + static_cast<std::ptrdiff_t>(row), upper);
  }
  return bitmap;
}

}  // namespace engine
