/*
 * Lists the tokens that the units are made of. Each list of words becomes the token type of one
 * kind of word in Units.h, and each list of sentences the token type of one kind of phrase; there
 * the member's name serves as the unit's value and its number as the hash code. A name or number
 * means something only together with its list: Orange is both a noun and an adjective, and NoNot
 * occurs in several lists of sentences. NounVerbPhrases and NounAdjectiveVerbPhrases have no
 * `Empty`, so code that handles all phrases can't count on one.
 */
#pragma once
#include "engine/base/Enumeration.h"

// The closed vocabulary: every word that the games teach, and every sentence that they build from these words.
// Manifests, asset packages and logs know the members by their names, and some by their numbers: add at the end.
namespace Quillo {

// Singular and plural are members of their own: Dog and Dogs, or Boot and Boots, are different
// words and don't compare equal. The order follows no theme throughout, so don't work out one
// member from the number of another. One to Five stand next to each other, for example, but Six
// comes much later, after Lamp, and adding 1 to Five gives Hat. For the same reason a range such
// as "all animals" can't be told by a first and a last member; name the members instead.
ENUMERATION(Nouns, Water, Bread, Meat, Cheese, Milk, Biscuit, Banana, Apple, Head, Body, Arm, Leg, Ear, Eye, Mouth,
            Nose, Dog, Tiger, Elephant, Frog, Bee, Bird, Mouse, Fish, Truck, Bus, Car, Train, Bike, Boat, Plane,
            Motorbike, Bowl, Cup, Spoon, Bed, Bath, Chair, Ball, Circle, Star, Square, Triangle, One, Two, Three, Four,
            Five, Hat, Sock, Shorts, Shirt, Pip, Fern, Otto, Dot, Cake, Glasses, Grandpa, Mummy, Daddy, Rain, Snow, Sun,
            Toy, Jumper, Moon, Deer, Lion, Monkey, Cat, Rabbit, Pig, ChickenFood, FishFood, EggFood, Carrot, Toast,
            Spaghetti, Orange, Cow, Duck, Pony, Butterfly, Balloon, Toothbrush, IceCream, Owl, Lamb, Kitten, Hair,
            Paper, Onion, Broccoli, Mushroom, Pumpkin, Squirrel, Turtle, Penguin, Spider, Clock, Radio, Telephone, Lamp,
            Six, Seven, Eight, Bucket, Sand, Sandcastle, Donkey, Turkey, Giraffe, Bear, Book, Television, Photo, Plant,
            Day, Night, Tongue, Tooth, Crane, PoliceCar, Digger, FireEngine, Flour, Butter, Tin, Sugar, Horse, Unicorn,
            Garlic, Ginger, Peas, Potato, Fork, Knife, Saucepan, FryingPan, Blueberry, Strawberry, Raspberry, Grape,
            Crocodile, Starfish, Whale, Dolphin, Pen, Pencil, Crayon, Drum, Piano, Xylophone, Violin, Wheelbarrow,
            Flower, Leaf, WateringCan, Ant, Caterpillar, Ladybird, Worm, Bin, Sponge, Umbrella, Pineapple, Coconut,
            Lemon, Lime, Stairs, Ladder, Slide, Upstairs, Downstairs, Shampoo, Soap, Towel, Toothpaste, Goat, Panda,
            Camel, Hedgehog, TrafficLight, WashingMachine, Wardrobe, Table, Glove, Shoe, Skirt, Jacket, Scarf, Dress,
            Swimsuit, Bib, Coin, Basket, Camera, Key, Astronaut, World, Rocket, Alien, Clown, Doctor, PoliceOfficer,
            Flute, Guitar, Trumpet, Saxophone, Backpack, Boot, Nappy, Trousers, Boots, Dogs, Elephants, Stars, Planet,
            Chicken, Seahorse, Jellyfish, Octopus, Stingray, Hamster, Crab, Sheep)

ENUMERATION(Verbs, Jump, Dance, Run, Cry, Give, Sleep, Wash, Look, Eat, Drink, Open, Close, Throw, Catch, Pull, Push,
            Kiss, Clean, Tickle, Smile, Carry, Call, Ride, Drive, Feed, Splash, Bite, Drop, Kick, Swim, Crack, Climb,
            Ski, Play, Cook, Read, Shake, Sing)

ENUMERATION(Adjectives, Red, Blue, Green, Yellow, Purple, Big, Small, Happy, Sad, Thirsty, Hot, Sleepy, Sick, Pink,
            White, Orange, Up, Down, Empty, Full, Over, Under, Tiny, Huge)

ENUMERATION(Phonics, a, ai, ar, b, ch, ck, d, e, ee, er, f, g, h, i, ie, j, l, m, n, ng, o, oa, oi, oo, ooo, or_, ou, p,
            qu, r, s, sh, t, th, thh, u, ue, v, w, x, y, z)

// The sentences, named after what is said. Where there is `Empty`, it stands for saying nothing; it is not always 0.
ENUMERATION(NounPhrases, Empty, Noun, TheNoun, IWant, NoNot, HereIs, WhereIs, Yummy, WhereAre, HereAre, LetsFind, Put,
            YouPut, IWantToCall)

ENUMERATION(VerbPhrases, Empty, Verb, LetsFind, BobWantsTo, NoNot, WellDoneBobIs, HereIs, WhereIs, WellDoneHereIs,
            NoThatIs, GrandpaIs, WhichFaceIs, WhoDoYouWantTo)

ENUMERATION(AdjectivePhrases, Empty, Adjective, TheMouseWantsToGo, NoNot, TheAntWantsToGo)

ENUMERATION(PhonicPhrases, Empty, Phonic, IWant, NoNot, WhereIs, HereIs)

ENUMERATION(NounVerbPhrases, BobIsVerbingNoun, NounVerbs, NounIsVerbing)

ENUMERATION(NounNounPhrases, TheNounWantsToGoNoun, Empty, FirstNoNot, SecondNoNot, FirstNoun, SecondNoun)

ENUMERATION(NounAdjectivePhrases, NounIsAdjective, AdjectiveNoun, Empty, WhereIs, NoNot, HereIs)

ENUMERATION(NounAdjectiveVerbPhrases, BobIsVerbingAdjectiveNoun, AdjectiveNounVerbs, VerbAdjectiveNoun)

} // namespace Quillo
