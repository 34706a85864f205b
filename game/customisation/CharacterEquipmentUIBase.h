#pragma once
#include "engine/core/Names.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

NAMED_ENUM(UIType, None, Lasso, Hat, Character)

// Base of the screens where the player picks a lasso, a hat or a look. The rider, on his stage,
// shows what it does.
class CharacterEquipmentUIBase : public Component {
  COMPONENT(CharacterEquipmentUIBase, Component)
 public:
  // By their type: before (-1), with (0) or behind (1) the other one.
  virtual int CompareTo(const CharacterEquipmentUIBase& other) const;
  virtual void Show();
  virtual void Hide();
  virtual void Init();  // once, when it takes its place among the others, which arrows lead to
  virtual void BackOnclick();
  virtual void EquipOnclick() {}
  virtual void EnterOnclick() {}
  virtual void GetTryTimesOnclick() {}

  UIType uiType = UIType::None;
  SpriteRef iconSprite;

 protected:
  // The rider is on his stage while it is shown.
  void OnEnable() override;
  void OnDisable() override;

 private:
  Vec3 playerPos{0};  // m
};

}  // namespace game
