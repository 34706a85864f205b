#pragma once

namespace game {
class Animal;

// Hides that an animal goes: above the ground, and as large as the animal.
void HideInCloud(Animal* animal);
// Whether it is larger than the usual small effects hide.
bool IsHuge(const Animal* animal);

}  // namespace game
