#pragma once
#include <string>
#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/screens/DynamicRecyclingListViewItem.h"

namespace game {

// A hundred pages of two heights: ./play --scene ListTest.
class SwipieTest : public Component {
  COMPONENT(SwipieTest, Component)
 public:
  struct Data {
    Color color;
    std::string title;
  };

 protected:
  void OnStart() override;

 private:
  Needed<DynamicRecyclingListView> listView;
  Needed<SceneObject> pagePrefab;
  std::vector<Color> colours{{1, 0, 0, 1}, {0, 1, 0, 1}, {0, 0, 1, 1}};
};

class SwipieTestPage : public DynamicRecyclingListViewItem {
  COMPONENT(SwipieTestPage, DynamicRecyclingListViewItem)
 public:
  void OnPageLoaded(const DynamicRecyclingListView::VirtualPage& page, int index) override;

 private:
  Needed<Image> backing;
  Needed<Text> text;
};

}  // namespace game
