#pragma once

#include <string_view>
#include <vector>

#include "units/words/AssetManagers.h"

// Packages of words for whoever needs a picture, a colour or a sound without a manager of the scene's own.
namespace Quillo::Directories {

// What lessons and games are about.
ENUMERATION(Subjects, Food1, Food2, Food3, BodyParts1, BodyParts2, Animals1, Animals2, Vehicles1, Vehicles2, Household1,
            Household2, Shapes, Numbers, Clothes1, Clothes2, Characters, People1, Toys1, Outdoors1, Basketball,
            BubbleBurst, Paintbox, Catch, Cry, Dance, Drink, Eat, Give, Jump, Look, Open, Close, Pull, Push, Run, Sleep,
            Throw, Wash, Kiss, MelodyMaker, HelpBob, WhichBox, AntHill, Dig, Flower, HungryFrog, ParrotCatch,
            SteppingStones, Space, JackInTheBush, Clean, PineappleGrab, Food4, Food5, EggHatch, PhonicFind, Tickle,
            CurtainsUp, Animals3, SillyFaces, Carry, Household3, PartyPlay, PutThe, VisualPhrase, Drive, Call, Ride,
            IceCream, Splash, Feed, Hot, BodyParts3, ColourGoKart, TreeJump, SafariPark, FoodBlender, UnderwaterSearch,
            CupGame, DishReveal, CurtainReveal, OceanMagnet, GetTheCheese, PizzaToppings, BuildSandcastle, Household4,
            Instruments)

// The packages are below the directory, or in a Vocabulary on its object. What isn't there is left out. Sun and star
// can have a second one, which shows them in space.
class AtomicPackageIconDirectory : public Engine::Component {
public:
    using Packages = std::vector<Engine::Ref<AtomicUnitPackage>>;

    // In an order of its own: of two pictures for one word, the first one counts.
    virtual Packages GetAllPackages() const = 0;
    // The one that counts for the word with this token, or none. The others needn't be made for it.
    virtual Engine::Ref<AtomicUnitPackage> GetPackage(std::string_view unitValue) const = 0;
    virtual std::string_view GetName() const = 0; // in the language of the interface
    // Only nouns have subjects.
    virtual Packages ConvertSubjectToUnitPackage(Subjects) const { return {}; }
};

class NounsIconDirectory : public AtomicPackageIconDirectory {
public:
    Packages GetAllPackages() const override;
    Engine::Ref<AtomicUnitPackage> GetPackage(std::string_view unitValue) const override;
    std::string_view GetName() const override;
    Packages ConvertSubjectToUnitPackage(Subjects subject) const override;
};

class VerbsIconDirectory : public AtomicPackageIconDirectory {
public:
    Packages GetAllPackages() const override;
    Engine::Ref<AtomicUnitPackage> GetPackage(std::string_view unitValue) const override;
    std::string_view GetName() const override;
};

class AdjectivesIconDirectory : public AtomicPackageIconDirectory {
public:
    Packages GetAllPackages() const override;
    Engine::Ref<AtomicUnitPackage> GetPackage(std::string_view unitValue) const override;
    std::string_view GetName() const override;
};

// Animals in several poses. A pose without a picture of its own looks like the idle one.
class AnimalStatesDirectory : public Engine::Component {
public:
    using Sprite = Engine::Asset<Engine::Sprite>;
    struct Animal {
        Nouns noun{};
        Sprite idle, hiding, jumping;
    };

    std::vector<Animal> animals;

    Sprite ConvertNounToIdleSprite(Nouns noun) const;
    Sprite ConvertNounToHidingSprite(Nouns noun) const;
    Sprite ConvertNounToJumpingSprite(Nouns noun) const;

private:
    Sprite Find(Nouns noun, Sprite Animal::* pose, std::string_view missing) const;
};

} // namespace Quillo::Directories
