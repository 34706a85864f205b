#pragma once
#include <memory>

#include "engine/scene/Component.h"
#include "game/screens/CircleLinkedList.h"
#include "game/screens/ScrollDataSource.h"

namespace engine {
class ScrollRect;
}

namespace game {

// Base of lists that show any number of items with as many cells as the window holds. The cells are
// a ring: one that left at the front is put to the back when it is needed there, and the other way
// round. Between the back and the front cell lie spare ones.
//
// Places are counted along the list from the window's beginning, to the right or downwards.
class OptimizeScrollView : public Component {
  COMPONENT(OptimizeScrollView, Component)
 public:
  static constexpr int kOrder = 10;  // after the scroll view has moved

  void SetDataSource(std::shared_ptr<ScrollDataSource> source) { _dataSource = std::move(source); }
  ScrollDataSource* GetDataSource() const { return _dataSource.get(); }
  // Shows the data anew; `reset` goes to its beginning.
  virtual void ReloadData(bool reset = false);

  std::shared_ptr<ScrollDataSource> _dataSource = std::make_shared<ScrollDataSource>();

 protected:
  using Node = CircleLinkedNode<Ref<ScrollCell>>;
  void OnCreate() override;
  void OnLateUpdate() override;
  virtual void RefreshCellView();
  virtual void UpdateFrontAndBackNode();
  virtual void AdjustScrollContent() {}  // each frame while _isAdjusting

  void PlaceFrom(int firstItem);  // from the contents' beginning, as many as the window holds
  bool BackNodeNextFetch();       // false at the end of the data
  bool FrontNodePreviousFetch();

  float Along(Vec2 v) const;
  Vec2 Place(float along) const;  // the same the other way round
  float ContentAt() const;
  void MoveContentTo(float along);
  float At(const Node* node) const;
  float SizeOf(const Node* node) const;
  float WindowSize() const;

  Ref<ScrollRect> _scrollRect;
  Ref<RectTransform> _scrollContent, _viewPortTransform;
  int _spacing = 0;
  CircleLinkedList<Ref<ScrollCell>> _circleList;
  Node* _frontNode = nullptr;
  Node* _backNode = nullptr;
  bool _isAdjusting = false;

 private:
  void UpdateContentSize();
  Ref<ScrollCell> CreateCell(int index);
  void Put(Node* node, int index, float along);
  ScrollCellTransformInfo _horizotalCellInfo, _verticalCellInfo;
};

}  // namespace game
