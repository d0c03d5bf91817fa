/*
 * Works out the four corners of a picture once, when the attachment is made: turned about its
 * centre, as seen from the bone, and each paired with its place in the texture.
 */
#include "engine/skeleton/Attachment.h"

#include <glm/trigonometric.hpp>

namespace engine {

Attachment::Attachment(std::shared_ptr<Material> material, Vec2 centre, float rotation, Vec2 size, Rect part)
    : material(std::move(material)), centre(centre), rotation(rotation) {
    const float angle = glm::radians(rotation);
    const Vec2 right = Vec2(std::cos(angle), std::sin(angle)) * (size.x / 2);
    const Vec2 up = Vec2(-std::sin(angle), std::cos(angle)) * (size.y / 2);
    // Texture coordinates run downwards, so the lower corners take to.y and the upper ones from.y.
    const Vec2 from = part.position;
    const Vec2 to = part.Max();
    corners = {{{centre - right - up, {from.x, to.y}},
                {centre - right + up, from},
                {centre + right + up, {to.x, from.y}},
                {centre + right - up, to}}};
}

std::shared_ptr<const Attachment> Attachment::WithPicture(std::shared_ptr<Material> newMaterial) const {
    // Without a texture the size is 0, and all four corners fall on the centre.
    const Vec2 size = newMaterial && newMaterial->texture ? newMaterial->texture->Size() : Vec2(0);
    return std::make_shared<Attachment>(std::move(newMaterial), centre, rotation, size);
}

}  // namespace engine
