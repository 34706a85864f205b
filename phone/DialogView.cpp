#include "phone/DialogView.h"

#include "engine/app/Device.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/draw/Texture.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiEvents.h"
#include "phone/AdView.h"
#include "phone/Dialogs.h"

namespace phone {
using engine::Button, engine::Clock, engine::SceneObject, engine::Text, engine::World;

FIELDS(DialogView, title, message, picture, agree, other, link)

namespace {
engine::Ref<DialogView> view;

void GiveGameBack() {
  if (!AdView::IsPlaying()) World::Focus(true);
}
}  // namespace

void DialogView::Open(const Dialog& dialog) {
  Close();
  const SceneObject* made = engine::Templates::Load("phone/Dialog");
  if (!made) return;
  SceneObject* object = World::Instantiate(made);
  World::KeepAcrossScenes(object);
  view = object->GetInChildren<DialogView>(true);
  view->Fill(dialog);
  engine::UiEvents::Cover(object);
  World::Focus(false);
}

void DialogView::Close() {
  if (!view) return;
  if (IsOpen()) GiveGameBack();
  World::Destroy(view->object());
}

void DialogView::Leave() {
  if (!IsOpen()) return;
  view->leaves_ = 2;
  GiveGameBack();
}
void DialogView::OnUpdate() {
  if (leaves_ > 0 && --leaves_ == 0) World::Destroy(object());
}

bool DialogView::IsOpen() { return view && view->leaves_ == 0; }

void DialogView::Fill(const Dialog& dialog) {
  opened_ = Clock::unscaledTime();
  title->SetText(dialog.title);
  title->object()->SetActive(!dialog.title.empty());
  message->SetText(dialog.text);
  message->object()->SetActive(!dialog.text.empty());
  ShowPicture(dialog.picture);
  link->object()->parent()->SetActive(!dialog.links.empty());
  for (const auto& [name, address] : dialog.links) {
    Button* page = World::Instantiate(link.get(), link->object()->parent());
    page->object()->GetInChildren<Text>(true)->SetText(name);
    page->click.Add(this, [address] { engine::Device::OpenAddress(address); });
    page->object()->SetActive(true);
  }
  for (size_t i = 0; i < dialog.buttons.size(); ++i) {
    Button* button = agree.get();
    if (i > 0) button = World::Instantiate(other.get(), other->object()->parent());
    button->object()->GetInChildren<Text>(true)->SetText(dialog.buttons[i]);
    button->click.Add(this, [this, i] {
      constexpr double kMoment = 0.3;  // seconds: nobody reads a question faster
      if (IsOpen() && Clock::unscaledTime() - opened_ >= kMoment)
        Dialogs::Answer(static_cast<int>(i));
    });
    button->object()->SetActive(true);
  }
}

void DialogView::ShowPicture(const std::string& file) {
  const auto bytes = file.empty() ? std::nullopt : engine::Assets::ReadFile(file);
  const auto texture = bytes ? engine::Texture::FromImageBytes(*bytes) : nullptr;
  picture->object()->parent()->SetActive(texture != nullptr);
  if (!texture) return;
  picture->SetTexture(texture);
  const engine::RectTransform* place = picture->object()->parent()->transform()->AsRect();
  const engine::Vec2 size(texture->width(), texture->height());
  const float scale = std::min(place->width() / size.x, place->height() / size.y);
  picture->transform()->AsRect()->SetSize(size * scale);
}

}  // namespace phone
