/*
 * Reads a template file into JSON and has TreeBuilder make a fresh object from it for each copy,
 * which is then hung below its parent.
 */
#include "engine/content/Template.h"

#include "engine/content/ContentFile.h"
#include "engine/content/Json.h"
#include "engine/content/TreeBuilder.h"
#include "engine/objects/Transform.h"

namespace engine {

std::shared_ptr<Asset> Template::OpenFile(const std::string& file) {
    auto made = std::make_shared<Template>();
    made->tree = std::make_shared<const Json>(ReadContentFile(file));
    return made;
}

Object& Template::Build() const {
    return TreeBuilder::Build(*this);
}

Object& Template::Copy(Object* parent) const {
    Object& copy = Build();
    copy.SetParent(parent, Object::Keep::LocalPlace);
    return copy;
}

Object& Template::CopyTo(Vec3 position, Object* parent) const {
    Object& copy = Build();
    // Holds what the file said about "active" while the copy is off, so that a template that is
    // off by itself stays off.
    const bool isSwitchedOn = copy.IsSwitchedOn();
    copy.SetActive(false);  // its first steps have to find it in its place, which depends on the parent
    copy.SetParent(parent, Object::Keep::LocalPlace);
    copy.GetTransform().SetPosition(position);
    copy.SetActive(isSwitchedOn);
    return copy;
}

}  // namespace engine
