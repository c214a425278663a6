#pragma once

#include <map>
#include <string>

#include "units/words/UnitPackages.h"

namespace Quillo {

class UnitMappingShim;

// Has the packages of all words, and makes each when somebody first asks for it. So a scene holds only what it shows.
//
// Files are named after a word's key in the units manifest: "noun_alarm_clock" looks like
// pictures/words/alarm_clock.svg, is said by sounds/words/alarm_clock.ogg, and sounds itself like
// sounds/things/alarm_clock.ogg if that exists. A scene can have a package of its own for a word, and say only what is
// special about it:
//
//     { "name": "dog", "NounPackage": { "token": "Dog", "actor": "Painted dog" } }
class Vocabulary : public Engine::Component {
public:
    void Construct(UnitMappingShim& mappingShim);

    // None for a word that the manifest lacks. `which` is 1 for the second package of the sun and the star.
    Engine::Ref<AtomicUnitPackage> Get(const Unit& word, int which = 0);

    // Adds to a package what the scene leaves out.
    template <class Package>
    void Complete(Package& package) const;

private:
    Engine::Ref<UnitMappingShim> mapping;
    std::map<std::string, Engine::Ref<AtomicUnitPackage>> made; // by the words' keys
};

} // namespace Quillo
