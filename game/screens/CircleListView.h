#pragma once
#include <functional>

#include "game/screens/OptimizeScrollView.h"

namespace game {

struct CircleListDelegate {
  using SelectDelegate = std::function<void(int index, SceneObject* cell)>;
};

// An endless carousel. The item nearest to the centre marker is the largest; let go, it glides
// there and is selected. Its data source is a CircleListDataSource.
class CircleListView : public OptimizeScrollView {
  COMPONENT(CircleListView, OptimizeScrollView)
 public:
  void ReloadData(bool reset = false) override;
  void SetSelectDelegate(CircleListDelegate::SelectDelegate call) {
    _selectDelegate = std::move(call);
  }
  void ScrollToIndex(int index);
  void LeftScroll();   // to the next item
  void RightScroll();  // to the one before

 protected:
  void OnCreate() override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void UpdateFrontAndBackNode() override;
  void AdjustScrollContent() override;

 private:
  float Marker() const;  // its middle, along the list
  float Middle(const Node* node) const { return At(node) + SizeOf(node) / 2; }
  void UpdateItemScale();
  void SelectNearest();
  void Select(Node* node);

  Ref<RectTransform> _centerSelectTransform;
  bool _enableScale = true;
  float _moveToCenterSpeed = 10;  // the higher, the faster
  float _selectItemScale = 1, _unselectItemScale = 0.5f;
  CircleListDelegate::SelectDelegate _selectDelegate;
  Node* _currentSelectNode = nullptr;
  float _targetPos = 0;  // of the contents
};

}  // namespace game
