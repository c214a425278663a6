#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"
#include "units/words/PhrasePackages.h"

namespace Quillo {

// Says phrases, whose packages are on its object and below.
class PhraseAssetManager : public Engine::Component {
public:
    // Nothing for a phrase that it doesn't know; several managers can be asked in turn. What the scene lacks is logged.
    PackagedClipPtr GetClip(const Phrase& phrase) const;

    // From its start on.
    Engine::Ref<PhrasePackage> GetPackage(const Phrase& phrase) const;

protected:
    void OnStart() override { phrasePackages = object->GetBelow<PhrasePackage>(); }

    virtual PackagedClipPtr Say(const Phrase& phrase) const = 0;

private:
    std::vector<Engine::Ref<PhrasePackage>> phrasePackages;
};

} // namespace Quillo
