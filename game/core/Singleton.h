#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The first active component of a type in the scene, its OnCreate done. When there is none, it is
// made from the template that is called like the type; without one null, and an error in the log.
Component* FindManager(const ComponentType& type);
// The same for managers that make themselves: never null. Further components of the type go.
Component* FindOrMakeManager(const ComponentType& type);
void KeepManager(Component* manager);

// Base of the managers that stand in the scene and live as long as it does:
//   class ZooManager : public Singleton<ZooManager> {
//     COMPONENT(ZooManager, Singleton<ZooManager>)
// Anyone reaches it with ZooManager::Instance()->..., which throws when the scene has none.
// Managers with much in common name the class that has it: Singleton<Lion, Predator>.
template <class T, class B = Component>
class Singleton : public B {
 public:
  static Ref<T> Instance() {
    Ref<T>& known = Known();
    if (!known) known = static_cast<T*>(FindManager(T::Type()));
    return known;
  }
  // Whether somebody has reached it already and it still lives. Never searches, never logs.
  static bool InstanceExists() { return static_cast<bool>(Known()); }

 private:
  static Ref<T>& Known() {
    static Ref<T> instance;
    return instance;
  }
};

// Base of the managers that make themselves on first use and outlive the scenes. One that has an
// OnCreate of its own calls Base::OnCreate() in it.
template <class T>
class KaltoSingleton : public Component {
 public:
  static Ref<T> Instance() {
    Ref<T>& known = Known();
    if (!known) known = static_cast<T*>(FindOrMakeManager(T::Type()));
    return known;
  }
  static bool InstanceExists() { return static_cast<bool>(Known()); }

 protected:
  void OnCreate() override { KeepManager(this); }

 private:
  static Ref<T>& Known() {
    static Ref<T> instance;
    return instance;
  }
};

}  // namespace game
