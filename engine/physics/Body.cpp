/*
 * Tells the physics whenever a body is switched on or off.
 */
#include "engine/physics/Body.h"

#include "engine/physics/Physics.h"

namespace engine {

FIELDS(Body, continuous)

void Body::OnEnable() { Physics::BodiesChanged(); }
void Body::OnDisable() { Physics::BodiesChanged(); }

}  // namespace engine
