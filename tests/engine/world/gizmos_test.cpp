/*
 * Draws gizmos through a real render queue and checks the geometry that comes out, mostly after
 * projecting it to pixels. Each drawing gets its own queue and list, so vertex and index counts
 * belong to that gizmo alone. The view keeps its defaults, with the camera at the origin looking
 * along positive z.
 */
#include "engine/world/gizmos.h"

#include <gtest/gtest.h>

#include <functional>

#include "engine/assets/assets.h"
#include "engine/draw/font.h"
#include "engine/world/render_queue.h"

namespace engine {
namespace {

struct GizmosTest : testing::Test {
  View view;
  Assets assets{CONTENT_FOLDER};
  // Built from `assets`, so it must stay declared after it: members are initialised in the order
  // of their declaration.
  Fonts fonts{assets};

  // `begin` must come before the gizmos are drawn and `finish` after, as the list is filled only
  // then.
  DrawList drawn(const std::function<void(Gizmos&)>& draw) {
    RenderQueue queue;
    queue.begin(view);
    Gizmos gizmos(queue, fonts);
    draw(gizmos);
    DrawList list;
    list.clear({});
    queue.finish(list);
    return list;
  }
  Vec2 pixel(const DrawList& list, std::size_t vertex) const {
    return Vec2(view.toPixel(list.vertices()[vertex].position));
  }
};

TEST_F(GizmosTest, LinesHaveTheSameWidthAtAnyDistance) {
  const DrawList list = drawn([](Gizmos& gizmos) { gizmos.line({-1, 0, 5}, {4, 3, 90}); });
  ASSERT_EQ(list.vertices().size(), 4u);
  EXPECT_NEAR(glm::distance(pixel(list, 0), pixel(list, 3)), 2, 0.01f);
  EXPECT_NEAR(glm::distance(pixel(list, 1), pixel(list, 2)), 2, 0.01f);
}

TEST_F(GizmosTest, LinesAreSkippedEndOnOrBehindTheCamera) {
  EXPECT_TRUE(drawn([](Gizmos& gizmos) { gizmos.line({0, 0, 5}, {0, 0, 9}); }).vertices().empty());
  EXPECT_TRUE(drawn([](Gizmos& gizmos) { gizmos.line({1, 0, -5}, {0, 0, 9}); }).vertices().empty());
}

// Whatever side it is seen from, a box covers the pixels of its nearest corner and of its centre.
TEST_F(GizmosTest, BoxesShowTheThreeSidesThatFaceTheCamera) {
  for (const Vec3 center : {Vec3(3, 2, 20), Vec3(-3, -2, 20)}) {
    const DrawList list = drawn([&](Gizmos& gizmos) { gizmos.box(center, {1, 2, 3}); });
    // Three sides of two triangles each make 18 indices.
    ASSERT_EQ(list.indices().size(), 18u);
    for (const Vertex& corner : list.vertices())
      EXPECT_EQ(glm::abs(corner.position - center), Vec3(0.5f, 1, 1.5f)) << "is a corner of the box";
    // The corner farthest from the camera: for the centre (3, 2, 20) it is (3.5, 3, 21.5). It
    // belongs only to the three sides that face away.
    const Vec3 hidden = center + glm::sign(center) * Vec3(0.5f, 1, 1.5f);
    for (const Vertex& corner : list.vertices()) EXPECT_NE(corner.position, hidden);
  }
}

TEST_F(GizmosTest, TextsKeepTheirSizeAndStandOnTheirPoint) {
  const auto widthAt = [this](float distance) {
    const DrawList list = drawn([&](Gizmos& gizmos) { gizmos.text({0, 0, distance}, "[12,7]"); });
    EXPECT_FALSE(list.vertices().empty());
    // The first vertex lies on the left edge of the text and the second to last on its right edge.
    const float left = pixel(list, 0).x, right = pixel(list, list.vertices().size() - 2).x;
    EXPECT_NEAR((left + right) / 2, view.screen.x / 2, 3);
    return right - left;
  };
  EXPECT_NEAR(widthAt(5), widthAt(80), 0.1f);
}

}  // namespace
}  // namespace engine
