// Object::setParent() keeps at most an object's Transform, which the canvas doesn't use.
#pragma once

namespace engine {

class Canvas;
class Element;
class Object;

// Makes the element the last child of `parent`, and keeps its pivot where it is on the screen. It also keeps its
// size, and gets both anchors at the parent's pivot. Its scale and rotation become relative to the new parent.
// Unless both are visible on the canvas, only the parent changes. The parent must not arrange its children.
void reparentInPlace(Canvas& canvas, Element& element, Object& parent);

}  // namespace engine
