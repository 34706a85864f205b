/*
 * Enters the collider in the list of Physics while it is enabled, and passes on changes of its
 * volume.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"

namespace engine {

FIELDS(Collider, isTrigger)

void Collider::OnEnable() { Physics::Add(this); }
void Collider::OnDisable() { Physics::Remove(this); }
void Collider::Resized() { Physics::Resized(this); }

}  // namespace engine
