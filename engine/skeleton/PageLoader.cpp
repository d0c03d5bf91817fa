#include "engine/skeleton/PageLoader.h"

#include "engine/skeleton/Skeletons.h"

namespace engine {

void PageLoader::OnLoaded() {
    if (!skeleton) {
        return;
    }
    skeleton->loader = this;
    for (const SkeletonData::Page& page : skeleton->pages) {
        page.material->texture = placeholder;
    }
    Skeletons::Add(*this);
}

const Material& PageLoader::Find(const Material& material) const {
    const auto answer = answers.find(&material);
    return answer != answers.end() && answer->second.instead ? *answer->second.instead : material;
}

void PageLoader::Want(const std::shared_ptr<Material>& material) {
    Answer& answer = answers[material.get()];
    if (!answer.isWanted) {
        answer.isWanted = true;
        answer.instead = nullptr;
        Guard([&] { Request(material, answer.instead); });
    }
}

void PageLoader::End(float seconds) {
    Guard([&] { EndLoading(seconds); });
    std::erase_if(answers, [](const auto& each) { return !each.second.isWanted; });
    for (auto& [material, answer] : answers) {
        answer.isWanted = false;
    }
}

}  // namespace engine
