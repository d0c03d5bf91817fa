#pragma once

#include "engine/base/Maths.h"
#include "engine/content/Assets.h"
#include "engine/content/JsonFwd.h"
#include "engine/objects/Object.h"

namespace engine {

/// An object with everything below it, as a file. Each copy is built anew from the file, so no copy can
/// change another.
class Template : public Asset {
public:
    static constexpr std::string_view ENDING = ".template.json";
    static std::shared_ptr<Asset> OpenFile(const std::string& file);

    /// A copy as the last child of the parent, or at the top of the scene. It is active when Copy returns,
    /// unless the file says otherwise.
    Object& Copy(Object* parent = nullptr) const;
    /// A copy at a place in the world. Its first steps find it there.
    Object& CopyTo(Vec3 position, Object* parent = nullptr) const;

    /// The component of this class on the copy's top object. Throws when the template has none.
    template <class T>
    T& Copy(Object* parent = nullptr) const {
        return Find<T>(Copy(parent));
    }
    template <class T>
    T& CopyTo(Vec3 position, Object* parent = nullptr) const {
        return Find<T>(CopyTo(position, parent));
    }

    /// Shows the function a copy that is never part of a scene, so that it can read what the fields say.
    template <class T>
    void LookAt(const std::function<void(const T&)>& look) const {
        Object& copy = Build();
        look(Find<T>(copy));
        copy.DestroyNow();
    }

    const Json& Tree() const { return *tree; }

private:
    Object& Build() const;

    template <class T>
    T& Find(Object& copy) const {
        if (T* found = copy.Get<T>()) {
            return *found;
        }
        copy.DestroyNow();
        throw std::runtime_error("The template " + Path() + " has no component of the kind that is wanted");
    }

    std::shared_ptr<const Json> tree;
};

}  // namespace engine
