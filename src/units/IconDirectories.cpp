#include "units/IconDirectories.h"

#include <algorithm>
#include <unordered_map>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/ClassTable.h"
#include "texts/Intl.h"

namespace Quillo::Directories {

using namespace Engine;

COMPONENT(AtomicPackageIconDirectory, Component)
COMPONENT(NounsIconDirectory, AtomicPackageIconDirectory)
COMPONENT(VerbsIconDirectory, AtomicPackageIconDirectory)
COMPONENT(AdjectivesIconDirectory, AtomicPackageIconDirectory)

RECORD(AnimalStatesDirectory::Animal, FIELDS(noun, idle, hiding, jumping))
COMPONENT(AnimalStatesDirectory, Component, FIELDS(animals))

namespace {

using Packages = AtomicPackageIconDirectory::Packages;

constexpr std::string_view nouns =
    "dog elephant frog tiger bee bird fish mouse cow duck butterfly pony deer lion monkey pig cat rabbit spider "
    "squirrel penguin turtle donkey turkey giraffe bear horse unicorn crocodile starFish whale dolphin ant caterpillar "
    "ladybird worm goat panda camel hedgehog seahorse octopus chicken jellyfish stingray arm body leg head ear eye "
    "mouth nose hair tooth tongue pip fern otto dot hat shirt shorts sock glasses jumper backpack boot boots nappy "
    "trousers glove shoe skirt jacket scarf dress swimsuit bib apple banana biscuit milk bread cheese meat water cake "
    "chickenFood eggFood fishFood carrot toast orange spaghetti iceCream onion mushroom broccoli pumpkin garlic ginger "
    "peas potato blueberry strawberry raspberry grape pineapple coconut lemon lime bowl cup spoon ball bath bed chair "
    "balloon toothbrush paper radio telephone lamp clock television book photo plant butter flour tin sugar pen pencil "
    "crayon fork knife saucePan fryingPan bin sponge umbrella stairs ladder upstairs downstairs shampoo soap towel "
    "toothpaste trafficLight washingMachine wardrobe table coin basket camera key astronaut world rocket alien drum "
    "piano xylophone violin flute guitar trumpet saxophone one two three four five six seven eight sun rain snow "
    "bucket sand sandCastle day night sunSpace moon starSpace wheelbarrow flower leaf wateringCan slide mummy daddy "
    "grandpa clown doctor policeOfficer circle square star triangle toy bus car train truck bicycle boat motorbike "
    "plane crane policeCar digger fireEngine";

constexpr std::string_view verbs =
    "jump dance run cry give sleep wash look eat drink open close throw catch pull push clean tickle smile carry call "
    "ride drive feed bite drop kick swim climb play cook read shake sing crack kiss";

constexpr std::string_view adjectives =
    "big blue down empty full green huge orange pink purple red sad sick sleepy small tiny up white yellow under over "
    "hot thirsty happy";

constexpr std::pair<Subjects, std::string_view> nounsOfSubjects[] = {
    {Subjects::Food1, "apple banana biscuit milk"},
    {Subjects::Food2, "bread cheese meat water"},
    {Subjects::Food3, "cake"},
    {Subjects::BodyParts1, "arm body leg head"},
    {Subjects::BodyParts2, "ear eye mouth nose tooth tongue"},
    {Subjects::Animals1, "dog elephant frog tiger"},
    {Subjects::Animals2, "bee bird fish mouse"},
    {Subjects::Vehicles1, "bus car train truck"},
    {Subjects::Vehicles2, "bicycle boat motorbike plane crane policeCar digger fireEngine"},
    {Subjects::Household1, "bowl cup spoon"},
    {Subjects::Household2, "ball bath bed chair"},
    {Subjects::Shapes, "circle square star triangle"},
    {Subjects::Numbers, "one two three four"},
    {Subjects::Clothes1, "hat shirt shorts sock"},
    {Subjects::Clothes2,
     "glasses jumper backpack boot boots nappy trousers glove shoe skirt jacket scarf dress swimsuit bib"},
    {Subjects::Characters, "pip fern otto dot"},
    {Subjects::People1, "mummy daddy grandpa clown doctor policeOfficer"},
    {Subjects::Toys1, "toy"},
    {Subjects::Outdoors1, "sun rain snow day night flower leaf wateringCan bin wheelbarrow slide"},
    {Subjects::Food4, "chickenFood eggFood fishFood carrot"},
    {Subjects::Food5, "spaghetti toast orange meat blueberry strawberry raspberry grape pineapple coconut lemon lime"},
    {Subjects::Animals3,
     "duck cow butterfly pony horse unicorn crocodile starFish whale dolphin ant caterpillar ladybird worm goat "
     "panda camel hedgehog"},
    {Subjects::Household3,
     "balloon toothbrush paper television book photo plant butter flour tin sugar pen pencil crayon fork knife "
     "saucePan fryingPan sponge umbrella stairs ladder upstairs downstairs shampoo soap towel toothpaste"},
    {Subjects::IceCream, "iceCream"},
    {Subjects::BodyParts3, "hair"},
    {Subjects::Household4,
     "trafficLight washingMachine wardrobe table coin basket camera key astronaut world rocket alien"},
    {Subjects::Instruments, "drum piano xylophone violin flute guitar trumpet saxophone"},
};

} // namespace

Packages AtomicPackageIconDirectory::Find(std::string_view names) const {
    std::unordered_map<std::string_view, Ref<AtomicUnitPackage>> known;
    for (const auto& package : object->GetBelow<AtomicUnitPackage>(SceneObject::Which::All)) {
        known.emplace(package->object->name, package);
    }
    Packages packages;
    for (const std::string& name : Split(names, ' ')) {
        const auto found = known.find(name);
        if (found != known.end()) packages.push_back(found->second);
    }
    return packages;
}

Packages NounsIconDirectory::GetAllPackages() const { return Find(nouns); }
Packages VerbsIconDirectory::GetAllPackages() const { return Find(verbs); }
Packages AdjectivesIconDirectory::GetAllPackages() const { return Find(adjectives); }

std::string_view NounsIconDirectory::GetName() const { return Intl::Strings().TitleNouns; }
std::string_view VerbsIconDirectory::GetName() const { return Intl::Strings().TitleVerbs; }
std::string_view AdjectivesIconDirectory::GetName() const { return Intl::Strings().TitleAdjectives; }

Packages NounsIconDirectory::ConvertSubjectToUnitPackage(Subjects subject) const {
    const auto* found = std::ranges::find(nounsOfSubjects, subject, &std::pair<Subjects, std::string_view>::first);
    return found == std::end(nounsOfSubjects) ? Packages() : Find(found->second);
}

using Sprite = Asset<Engine::Sprite>;

Sprite AnimalStatesDirectory::ConvertNounToIdleSprite(Nouns noun) const {
    return Find(noun, &Animal::idle, "Missing noun idle sprite from AnimalStatesDirectory");
}

Sprite AnimalStatesDirectory::ConvertNounToHidingSprite(Nouns noun) const {
    return Find(noun, &Animal::hiding, "Missing noun hiding sprite to AnimalStatesDirectory");
}

Sprite AnimalStatesDirectory::ConvertNounToJumpingSprite(Nouns noun) const {
    return Find(noun, &Animal::jumping, "Missing noun jumping sprite to AnimalStatesDirectory");
}

Sprite AnimalStatesDirectory::Find(Nouns noun, Sprite Animal::* pose, std::string_view missing) const {
    const auto animal = std::ranges::find(animals, noun, &Animal::noun);
    if (animal == animals.end()) {
        Log::Info("{}", missing);
        return nullptr;
    }
    return *animal.*pose ? *animal.*pose : animal->idle;
}

} // namespace Quillo::Directories
