#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// The animal kinds. Names and numbers stand in saved progress and in the keys of texts: add new
// kinds right before "none" only.
NAMED_ENUM(GenusName, horse, ostrich, zebra, elephant, lion, vulture, buffalo, giraffe, alligator,
           human, boar, hippo, gorilla, toucan, tiger, rhino, goat, llama, bear, wolf, moose, eagle,
           yak, sheep, kangaroo, dropbear, emu, camel, wombat, flyingfox, reindeer, epic, dragon,
           nian, seal, penguin, walrus, rabbit, owl, fox, polarbear, parasaurolophus, raptor, trex,
           triceratops, pterodactyl, brontosaurus, ankylosaurus, stegosaurus, pegasus, greekdragon,
           griffin, hydra, phoenix, minotaur, deer, turtle, ant, pillbug, spider, grasshopper,
           beetle, centipede, dragonfly, butterfly, dimetrodon, chinesehorse, monkey, panda, crane,
           chinesedragon, pangolin, rooster, kirin, vip, none)

}  // namespace game
