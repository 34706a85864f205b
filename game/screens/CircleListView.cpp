/*
 * Scales a carousel's cells by their distance from a centre marker and glides the chosen one to
 * it. The end of a drag, a step to either side and a jump to an index all lead to Select, which
 * fixes a target position for the contents. AdjustScrollContent then closes in on that target, and
 * a new drag cancels it. Walks over the cells go round the ring from _frontNode to _backNode.
 */
#include "game/screens/CircleListView.h"

#include "engine/core/Clock.h"
#include "engine/scene/RectTransform.h"
#include "engine/ui/ScrollRect.h"
#include "game/screens/ScrollCell.h"

namespace game {

FIELDS(CircleListView, _centerSelectTransform, _enableScale, _moveToCenterSpeed, _selectItemScale,
       _unselectItemScale)
HANDLERS(CircleListView, LeftScroll, RightScroll, ScrollToIndex)

void CircleListView::OnCreate() {
  Base::OnCreate();
  // An endless list has no edge at which scrolling should stop.
  if (_scrollRect) _scrollRect->movement = ScrollMovement::Unrestricted;
}

float CircleListView::Marker() const {
  const Rect window = _viewPortTransform->rect();
  const Vec2 at(_viewPortTransform->InverseTransformPoint(
      _centerSelectTransform->TransformPoint({_centerSelectTransform->rect().center(), 0})));
  return Along(at - Vec2(window.x, window.yMax()));
}

void CircleListView::ReloadData(bool reset) {
  _currentSelectNode = nullptr;  // its cell may show another item now
  _isAdjusting = false;
  Base::ReloadData(reset);
}

void CircleListView::UpdateItemScale() {
  if (!_enableScale || !_frontNode) return;
  const Vec2 marker = _centerSelectTransform->rect().size();
  const float markerSize = _scrollRect->horizontal ? marker.x : marker.y, center = Marker();
  for (Node* node = _frontNode;; node = node->Next) {
    const float size = SizeOf(node), distance = std::abs(center - Middle(node));
    // Full scale lasts up to a quarter of the cell's size from the marker; the smallest is reached
    // when the two no longer overlap. With a cell of 200 and a marker of 100, near is 50 and far
    // 150, so a distance of 100 gives a share of 0.5 and, with the default scales, a scale of
    // 0.75.
    const float near = size / 4, far = (size + markerSize) / 2;
    const float share = Clamp01(1 - (distance - near) / std::max(far - near, 0.01f));
    node->Value->SetScale(Lerp(_unselectItemScale, _selectItemScale, share));
    // Tested after the work, so that the back cell is scaled too and a single cell ends the loop.
    if (node == _backNode) break;
  }
}

void CircleListView::UpdateFrontAndBackNode() {
  Base::UpdateFrontAndBackNode();
  UpdateItemScale();
}

void CircleListView::OnBeginDrag(PointerEvent&) { _isAdjusting = false; }
void CircleListView::OnEndDrag(PointerEvent&) { SelectNearest(); }

void CircleListView::SelectNearest() {
  if (!_frontNode) return;
  const float center = Marker();
  Node* nearest = _frontNode;
  for (Node* node = _frontNode; node != _backNode;) {
    node = node->Next;
    // Of two equally near cells the later one wins.
    if (std::abs(Middle(node) - center) <= std::abs(Middle(nearest) - center)) nearest = node;
  }
  Select(nearest);
}

void CircleListView::Select(Node* node) {
  _currentSelectNode = node;
  // The contents must shift by the gap between marker and cell: at -300, with the marker at 200
  // and the cell's middle at 260, the target is -360.
  _targetPos = ContentAt() + Marker() - Middle(node);
  _isAdjusting = true;
  if (_selectDelegate) _selectDelegate(node->Value->Idx, node->Value->object());
}

void CircleListView::AdjustScrollContent() {
  _scrollRect->StopMovement();
  // Covers a share of the remaining way, so the glide slows down as it arrives: at speed 10 and a
  // frame of 0.02 s, a fifth of it.
  MoveContentTo(Lerp(ContentAt(), _targetPos, _moveToCenterSpeed * Clock::dt()));
  if (std::abs(ContentAt() - _targetPos) < 0.01f) _isAdjusting = false;
  UpdateItemScale();
}

void CircleListView::LeftScroll() {
  if (!_currentSelectNode) return SelectNearest();
  // At the last cell on hand the following one must be fetched first; if that fails, the selection
  // stays as it is.
  if (_currentSelectNode == _backNode && !BackNodeNextFetch()) return;
  Select(_currentSelectNode->Next);
}
void CircleListView::RightScroll() {
  if (!_currentSelectNode) return SelectNearest();
  if (_currentSelectNode == _frontNode && !FrontNodePreviousFetch()) return;
  Select(_currentSelectNode->Previous);
}

void CircleListView::ScrollToIndex(int index) {
  if (index < 0 || index >= _dataSource->NumberOfCellsInTableView()) return;
  ReloadData(true);
  float before = 0;
  for (int i = 0; i <= index; ++i) {
    const Vec2 size = _dataSource->CellSizeForIndex(this, i);
    const float along = _scrollRect->horizontal ? size.x : size.y;
    // Whole items count with their spacing, the wanted one with half its size: for items of 100
    // and a spacing of 10, index 2 gives 110 + 110 + 50 = 270.
    before += i == index ? along / 2 : along + static_cast<float>(_spacing);
  }
  MoveContentTo(Marker() - before);
  // Brings the cells in line with the new position before the nearest is looked for.
  UpdateFrontAndBackNode();
  SelectNearest();
}

}  // namespace game
