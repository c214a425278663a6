/*
 * Finds the packages of nouns, verbs and adjectives in a fixed order, and the sprites of animals
 * in several poses. Each directory of words hands its own table to one shared search, which asks a
 * Vocabulary on the directory's object if there is one, and otherwise takes the packages below
 * that object. The order of a table is thus the order of the results, and decides which of two
 * packages for one word a search for a single token returns. A subject replaces the table with a
 * short list of nouns. Nothing is cached here, so each call searches anew.
 */
#include "units/words/IconDirectories.h"

#include <algorithm>
#include <array>
#include <map>
#include <span>

#include "engine/base/Log.h"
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

// A word and which of its packages: the first shows it, the second shows it in space.
template <class Token>
struct Entry {
    // Not explicit, so that the tables can list bare words: Sun stands for the first package of
    // Sun, {Sun, 1} for its second.
    constexpr Entry(Token word, int which = 0) : word(word), which(which) {}

    Token word;
    int which;
};

// The order matters where a word occurs twice. Sun comes before {Sun, 1}, so its first package
// counts; {Star, 1} comes before Star, so its second package counts if there is one. The enum
// names are brought in inside the lambda because the tables share some: Orange is a noun here and
// an adjective below.
constexpr auto nouns = [] {
    using enum Nouns;
    return std::to_array<Entry<Nouns>>(
        {Dog,        Elephant,   Frog,        Tiger,      Bee,         Bird,          Fish,
         Mouse,      Cow,        Duck,        Butterfly,  Pony,        Deer,          Lion,
         Monkey,     Pig,        Cat,         Rabbit,     Spider,      Squirrel,      Penguin,
         Turtle,     Donkey,     Turkey,      Giraffe,    Bear,        Horse,         Unicorn,
         Crocodile,  Starfish,   Whale,       Dolphin,    Ant,         Caterpillar,   Ladybird,
         Worm,       Goat,       Panda,       Camel,      Hedgehog,    Seahorse,      Octopus,
         Chicken,    Jellyfish,  Stingray,    Arm,        Body,        Leg,           Head,
         Ear,        Eye,        Mouth,       Nose,       Hair,        Tooth,         Tongue,
         Pip,        Fern,       Otto,        Dot,        Hat,         Shirt,         Shorts,
         Sock,       Glasses,    Jumper,      Backpack,   Boot,        Boots,         Nappy,
         Trousers,   Glove,      Shoe,        Skirt,      Jacket,      Scarf,         Dress,
         Swimsuit,   Bib,        Apple,       Banana,     Biscuit,     Milk,          Bread,
         Cheese,     Meat,       Water,       Cake,       ChickenFood, EggFood,       FishFood,
         Carrot,     Toast,      Orange,      Spaghetti,  IceCream,    Onion,         Mushroom,
         Broccoli,   Pumpkin,    Garlic,      Ginger,     Peas,        Potato,        Blueberry,
         Strawberry, Raspberry,  Grape,       Pineapple,  Coconut,     Lemon,         Lime,
         Bowl,       Cup,        Spoon,       Ball,       Bath,        Bed,           Chair,
         Balloon,    Toothbrush, Paper,       Radio,      Telephone,   Lamp,          Clock,
         Television, Book,       Photo,       Plant,      Butter,      Flour,         Tin,
         Sugar,      Pen,        Pencil,      Crayon,     Fork,        Knife,         Saucepan,
         FryingPan,  Bin,        Sponge,      Umbrella,   Stairs,      Ladder,        Upstairs,
         Downstairs, Shampoo,    Soap,        Towel,      Toothpaste,  TrafficLight,  WashingMachine,
         Wardrobe,   Table,      Coin,        Basket,     Camera,      Key,           Astronaut,
         World,      Rocket,     Alien,       Drum,       Piano,       Xylophone,     Violin,
         Flute,      Guitar,     Trumpet,     Saxophone,  One,         Two,           Three,
         Four,       Five,       Six,         Seven,      Eight,       Sun,           Rain,
         Snow,       Bucket,     Sand,        Sandcastle, Day,         Night,         {Sun, 1},
         Moon,       {Star, 1},  Wheelbarrow, Flower,     Leaf,        WateringCan,   Slide,
         Mummy,      Daddy,      Grandpa,     Clown,      Doctor,      PoliceOfficer, Circle,
         Square,     Star,       Triangle,    Toy,        Bus,         Car,           Train,
         Truck,      Bike,       Boat,        Motorbike,  Plane,       Crane,         PoliceCar,
         Digger,     FireEngine});
}();

constexpr auto verbs = [] {
    using enum Verbs;
    return std::to_array<Entry<Verbs>>({Jump,  Dance, Run,   Cry,   Give,  Sleep, Wash, Look,  Eat,
                                        Drink, Open,  Close, Throw, Catch, Pull,  Push, Clean, Tickle,
                                        Smile, Carry, Call,  Ride,  Drive, Feed,  Bite, Drop,  Kick,
                                        Swim,  Climb, Play,  Cook,  Read,  Shake, Sing, Crack, Kiss});
}();

constexpr auto adjectives = [] {
    using enum Adjectives;
    return std::to_array<Entry<Adjectives>>({Big,  Blue,   Down,   Empty, Full, Green,  Huge,    Orange,
                                             Pink, Purple, Red,    Sad,   Sick, Sleepy, Small,   Tiny,
                                             Up,   White,  Yellow, Under, Over, Hot,    Thirsty, Happy});
}();

// Empty for a subject without words of its own.
std::vector<Entry<Nouns>> NounsOf(Subjects subject) {
    using enum Nouns;
    // These lists have an order of their own: Food5 starts with Spaghetti, which comes after Toast
    // and Orange in the table of nouns. A word can belong to two subjects, as Meat does in Food2
    // and Food5, or to none, as Onion. Bare words stand for the first package, so Shapes shows the
    // first Star even where a search for the token prefers the second.
    switch (subject) {
    case Subjects::Food1: return {Apple, Banana, Biscuit, Milk};
    case Subjects::Food2: return {Bread, Cheese, Meat, Water};
    case Subjects::Food3: return {Cake};
    case Subjects::BodyParts1: return {Arm, Body, Leg, Head};
    case Subjects::BodyParts2: return {Ear, Eye, Mouth, Nose, Tooth, Tongue};
    case Subjects::Animals1: return {Dog, Elephant, Frog, Tiger};
    case Subjects::Animals2: return {Bee, Bird, Fish, Mouse};
    case Subjects::Vehicles1: return {Bus, Car, Train, Truck};
    case Subjects::Vehicles2: return {Bike, Boat, Motorbike, Plane, Crane, PoliceCar, Digger, FireEngine};
    case Subjects::Household1: return {Bowl, Cup, Spoon};
    case Subjects::Household2: return {Ball, Bath, Bed, Chair};
    case Subjects::Shapes: return {Circle, Square, Star, Triangle};
    case Subjects::Numbers: return {One, Two, Three, Four};
    case Subjects::Clothes1: return {Hat, Shirt, Shorts, Sock};
    case Subjects::Clothes2:
        return {Glasses, Jumper, Backpack, Boot,  Boots, Nappy,    Trousers, Glove,
                Shoe,    Skirt,  Jacket,   Scarf, Dress, Swimsuit, Bib};
    case Subjects::Characters: return {Pip, Fern, Otto, Dot};
    case Subjects::People1: return {Mummy, Daddy, Grandpa, Clown, Doctor, PoliceOfficer};
    case Subjects::Toys1: return {Toy};
    case Subjects::Outdoors1: return {Sun, Rain, Snow, Day, Night, Flower, Leaf, WateringCan, Bin, Wheelbarrow, Slide};
    case Subjects::Food4: return {ChickenFood, EggFood, FishFood, Carrot};
    case Subjects::Food5:
        return {Spaghetti, Toast, Orange,    Meat,    Blueberry, Strawberry,
                Raspberry, Grape, Pineapple, Coconut, Lemon,     Lime};
    case Subjects::Animals3:
        return {Duck,    Cow, Butterfly,   Pony,     Horse, Unicorn, Crocodile, Starfish, Whale,
                Dolphin, Ant, Caterpillar, Ladybird, Worm,  Goat,    Panda,     Camel,    Hedgehog};
    case Subjects::Household3:
        return {Balloon, Toothbrush, Paper,    Television, Book,    Photo, Plant,    Butter,    Flour,  Tin,
                Sugar,   Pen,        Pencil,   Crayon,     Fork,    Knife, Saucepan, FryingPan, Sponge, Umbrella,
                Stairs,  Ladder,     Upstairs, Downstairs, Shampoo, Soap,  Towel,    Toothpaste};
    case Subjects::IceCream: return {IceCream};
    case Subjects::BodyParts3: return {Hair};
    case Subjects::Household4:
        return {TrafficLight, WashingMachine, Wardrobe, Table,  Coin, Basket, Camera,
                Key,          Astronaut,      World,    Rocket, Alien};
    case Subjects::Instruments: return {Drum, Piano, Xylophone, Violin, Flute, Guitar, Trumpet, Saxophone};
    // Subjects about an activity or a game, such as Jump or Space, end here, and so does a new
    // subject until it gets a case.
    default: return {};
    }
}

// In the order of the entries: all, or those of the word with one token.
template <class Package, class Word>
Packages Find(const SceneObject& directory, std::span<const Entry<decltype(Word::token)>> entries,
              std::string_view unitValue = "") {
    const auto vocabulary = directory.Get<Vocabulary>();
    // A multimap keeps equal keys in the order of their insertion, so the packages of one word
    // stay in the order in which GetBelow gave them. The position which counts in that order. With
    // a Vocabulary the map stays empty.
    std::multimap<decltype(Word::token), Ref<AtomicUnitPackage>> known;
    for (const auto& package : directory.GetBelow<Package>(SceneObject::Which::All)) {
        if (!vocabulary) known.emplace(package->token, package);
    }
    Packages packages;
    for (const auto& [word, which] : entries) {
        // An empty unitValue lets all words through. Otherwise this skips the other words before a
        // package is asked for, so the Vocabulary is asked only for the word that is wanted.
        if (!unitValue.empty() && unitValue != NameOf(word)) continue;
        Ref<AtomicUnitPackage> package;
        if (vocabulary) {
            package = vocabulary->Get(Word(word), which);
        } else {
            auto [found, end] = known.equal_range(word);
            // Checking for the end at each step keeps this within the packages of the word; one
            // step further would be a package of another word. For {Sun, 1} with two packages of
            // Sun it takes one step and stops at the second. With only one package it reaches the
            // end, and the entry is left out.
            for (int i = 0; i < which && found != end; ++i) ++found;
            if (found != end) package = found->second;
        }
        // Entries without a package add nothing, so the result holds no null and can be shorter
        // than the table.
        if (package) packages.push_back(package);
        // Stops at the first package, not at the first matching entry. If {Star, 1} has no
        // package, the search goes on and still finds the plain Star further down.
        if (package && !unitValue.empty()) break;
    }
    return packages;
}

// A search for one token gives at most one package, so this is that package or null.
Ref<AtomicUnitPackage> First(const Packages& packages) { return packages.empty() ? nullptr : packages.front(); }

} // namespace

// The table goes in without a token, so this can hold two packages for Sun and two for Star, at
// the places of their entries.
Packages NounsIconDirectory::GetAllPackages() const { return Find<NounPackage, Noun>(*object, nouns); }
Packages VerbsIconDirectory::GetAllPackages() const { return Find<VerbPackage, Verb>(*object, verbs); }
Packages AdjectivesIconDirectory::GetAllPackages() const {
    return Find<AdjectivePackage, Adjective>(*object, adjectives);
}

// The token must not be empty, since Find takes that as a wish for all words. A token that isn't
// in the table gives null.
Ref<AtomicUnitPackage> NounsIconDirectory::GetPackage(std::string_view unitValue) const {
    return First(Find<NounPackage, Noun>(*object, nouns, unitValue));
}
Ref<AtomicUnitPackage> VerbsIconDirectory::GetPackage(std::string_view unitValue) const {
    return First(Find<VerbPackage, Verb>(*object, verbs, unitValue));
}
Ref<AtomicUnitPackage> AdjectivesIconDirectory::GetPackage(std::string_view unitValue) const {
    return First(Find<AdjectivePackage, Adjective>(*object, adjectives, unitValue));
}

std::string_view NounsIconDirectory::GetName() const { return Intl::Strings().TitleNouns; }
std::string_view VerbsIconDirectory::GetName() const { return Intl::Strings().TitleVerbs; }
std::string_view AdjectivesIconDirectory::GetName() const { return Intl::Strings().TitleAdjectives; }

Packages NounsIconDirectory::ConvertSubjectToUnitPackage(Subjects subject) const {
    // Find sees the list through a span, and the temporary vector behind it lives until the call
    // has returned. That is long enough, because the result holds packages and no entries.
    return Find<NounPackage, Noun>(*object, NounsOf(subject));
}

using Sprite = Asset<Engine::Sprite>;

Sprite AnimalStatesDirectory::ConvertNounToIdleSprite(Nouns noun) const {
    // Inside this class the name Find means the member below, which hides the search for packages
    // above. The pointer to a member picks the pose, so the three conversions share one lookup and
    // differ only in pose and message.
    return Find(noun, &Animal::idle, "Missing noun idle sprite from AnimalStatesDirectory");
}

Sprite AnimalStatesDirectory::ConvertNounToHidingSprite(Nouns noun) const {
    return Find(noun, &Animal::hiding, "Missing noun hiding sprite to AnimalStatesDirectory");
}

Sprite AnimalStatesDirectory::ConvertNounToJumpingSprite(Nouns noun) const {
    return Find(noun, &Animal::jumping, "Missing noun jumping sprite to AnimalStatesDirectory");
}

Sprite AnimalStatesDirectory::Find(Nouns noun, Sprite Animal::* pose, std::string_view missing) const {
    // If a noun is listed twice, its first entry counts.
    const auto animal = std::ranges::find(animals, noun, &Animal::noun);
    // Only an animal that isn't listed is logged, with the message of the caller, and gives an
    // empty sprite.
    if (animal == animals.end()) {
        Log::Info("{}", missing);
        return nullptr;
    }
    // The star binds tighter than the access through pose, so this reads the pose of the animal
    // found. A frog with an idle sprite but no hiding one is shown idle when it hides. If idle is
    // empty as well, the result is empty and nothing is logged.
    return *animal.*pose ? *animal.*pose : animal->idle;
}

} // namespace Quillo::Directories
