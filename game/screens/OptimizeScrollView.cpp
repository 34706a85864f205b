#include "game/screens/OptimizeScrollView.h"

#include "engine/core/Log.h"
#include "engine/scene/RectTransform.h"
#include "engine/ui/ScrollRect.h"
#include "game/screens/ScrollCell.h"

namespace game {

FIELDS(OptimizeScrollView, _scrollRect, _scrollContent, _viewPortTransform, _spacing)

void OptimizeScrollView::OnCreate() {
  if (!_scrollRect) {
    Log::Error("scrollRect is Null !!!");
    return;
  }
  if (!_scrollContent) {
    Log::Error("scrollContent is Null !!!");
    return;
  }
  if (_scrollRect->horizontal == _scrollRect->vertical) {
    _scrollRect->horizontal = true;
    _scrollRect->vertical = false;
  }
  const Vec2 left(0, 0.5f), top(0.5f, 1);
  _horizotalCellInfo = {left, left, left};
  _verticalCellInfo = {top, top, top};
  const Vec2 begin = _scrollRect->horizontal ? left : top;
  _scrollContent->SetAnchors(begin, begin);
  _scrollContent->SetPivot(begin);
}

// ---- places
float OptimizeScrollView::Along(Vec2 v) const { return _scrollRect->horizontal ? v.x : -v.y; }
Vec2 OptimizeScrollView::Place(float along) const {
  return _scrollRect->horizontal ? Vec2(along, 0) : Vec2(0, -along);
}
float OptimizeScrollView::ContentAt() const { return Along(_scrollContent->anchoredPosition()); }
void OptimizeScrollView::MoveContentTo(float along) {
  _scrollContent->SetAnchoredPosition(Place(along));
}
float OptimizeScrollView::At(const Node* node) const {
  return Along(node->Value->thisRectTranform()->anchoredPosition()) + ContentAt();
}
float OptimizeScrollView::SizeOf(const Node* node) const {
  return _scrollRect->horizontal ? node->Value->GetWidth() : node->Value->GetHeight();
}
float OptimizeScrollView::WindowSize() const {
  return _scrollRect->horizontal ? _viewPortTransform->width() : _viewPortTransform->height();
}

// ---- cells
void OptimizeScrollView::UpdateContentSize() {
  const int count = _dataSource->NumberOfCellsInTableView();
  float sum = 0;
  for (int i = 0; i < count; ++i) {
    const Vec2 size = _dataSource->CellSizeForIndex(this, i);
    sum += (_scrollRect->horizontal ? size.x : size.y) + static_cast<float>(i > 0 ? _spacing : 0);
  }
  const Vec2 window = _viewPortTransform->rect().size();
  _scrollContent->SetSize(_scrollRect->horizontal ? Vec2(sum, window.y) : Vec2(window.x, sum));
}

Ref<ScrollCell> OptimizeScrollView::CreateCell(int index) {
  ScrollCell* cell = _dataSource->CreateCellAtInfo(_scrollRect->horizontal ? _horizotalCellInfo
                                                                           : _verticalCellInfo);
  cell->transform()->SetParent(_scrollContent.get(), false);
  cell->Idx = index;
  return cell;
}

void OptimizeScrollView::Put(Node* node, int index, float along) {
  ScrollCell& cell = *node->Value;
  cell.object()->SetActive(true);
  cell.UpdateContentSize(_dataSource->CellSizeForIndex(this, index));
  cell.thisRectTranform()->SetAnchoredPosition(Place(along));
  // What is passed by in a leap is not worth filling.
  const float size = SizeOf(node), at = At(node), gap = static_cast<float>(_spacing);
  if (at > -(1.5f * size + gap) && at < 0.5f * size + WindowSize() + gap)
    _dataSource->UpdateItemAtIndex(&cell, index);
}

void OptimizeScrollView::ReloadData(bool reset) {
  if (!_scrollRect || !_scrollContent) return;
  if (reset) {
    _scrollRect->StopMovement();
    MoveContentTo(0);
  }
  UpdateContentSize();
  RefreshCellView();
}

void OptimizeScrollView::RefreshCellView() { PlaceFrom(0); }

void OptimizeScrollView::PlaceFrom(int firstItem) {
  ScrollDataSource& data = *_dataSource;
  const int count = data.NumberOfCellsInTableView();
  data.currentFrontIndex = data.currentBackIndex = firstItem;
  _frontNode = _backNode = nullptr;
  float along = 0;
  int placed = 0;
  while (placed < count && along <= WindowSize()) {
    if (placed > 0) data.FetchNextBackIndex(this);
    _backNode = _circleList.At(placed);
    if (!_backNode) _backNode = _circleList.AddLast(CreateCell(data.currentBackIndex));
    _backNode->Value->object()->SetActive(true);
    _backNode->Value->UpdateContentSize(data.CellSizeForIndex(this, data.currentBackIndex));
    _backNode->Value->thisRectTranform()->SetAnchoredPosition(Place(along));
    data.UpdateItemAtIndex(_backNode->Value.get(), data.currentBackIndex);
    along += SizeOf(_backNode) + static_cast<float>(_spacing);
    ++placed;
  }
  if (placed > 0) _frontNode = _circleList.head();
  for (int i = placed; i < _circleList.count(); ++i)
    _circleList.At(i)->Value->object()->SetActive(false);
}

bool OptimizeScrollView::BackNodeNextFetch() {
  ScrollDataSource& data = *_dataSource;
  const int before = data.currentBackIndex;
  data.FetchNextBackIndex(this);
  if (data.currentBackIndex == before) return false;
  const float along =
      At(_backNode) - ContentAt() + SizeOf(_backNode) + static_cast<float>(_spacing);
  _backNode = _backNode->Next != _frontNode
                  ? _backNode->Next
                  : _circleList.AddBefore(_frontNode, CreateCell(data.currentBackIndex));
  Put(_backNode, data.currentBackIndex, along);
  return true;
}

bool OptimizeScrollView::FrontNodePreviousFetch() {
  ScrollDataSource& data = *_dataSource;
  const int before = data.currentFrontIndex;
  data.FetchPrevFrontIndex(this);
  if (data.currentFrontIndex == before) return false;
  const Vec2 size = data.CellSizeForIndex(this, data.currentFrontIndex);
  const float along = At(_frontNode) - ContentAt() - static_cast<float>(_spacing) -
                      (_scrollRect->horizontal ? size.x : size.y);
  _frontNode = _frontNode->Previous != _backNode
                   ? _frontNode->Previous
                   : _circleList.AddAfter(_backNode, CreateCell(data.currentFrontIndex));
  Put(_frontNode, data.currentFrontIndex, along);
  return true;
}

void OptimizeScrollView::UpdateFrontAndBackNode() {
  if (!_frontNode || !_backNode) return;
  ScrollDataSource& data = *_dataSource;
  const float gap = static_cast<float>(_spacing), window = WindowSize();
  const auto frontLeft = [&] { return At(_frontNode) + SizeOf(_frontNode) + gap < 0; };
  const auto roomBehind = [&] { return At(_backNode) + SizeOf(_backNode) < window; };
  const auto roomBefore = [&] { return At(_frontNode) > 0; };
  const auto backLeft = [&] { return At(_backNode) - gap > window; };

  if (frontLeft() || roomBehind()) {
    while (frontLeft() || roomBehind()) {
      const bool fetch = roomBehind();
      if (frontLeft() && _frontNode != _backNode) {
        data.FetchNextFrontIndex(this);
        _frontNode = _frontNode->Next;
      }
      if (fetch && !BackNodeNextFetch()) break;
    }
    return;
  }
  while (roomBefore() || backLeft()) {
    const bool fetch = roomBefore();
    if (backLeft() && _frontNode != _backNode) {
      data.FetchPrevBackIndex(this);
      _backNode = _backNode->Previous;
    }
    if (fetch && !FrontNodePreviousFetch()) break;
  }
}

void OptimizeScrollView::OnLateUpdate() {
  UpdateFrontAndBackNode();
  if (_isAdjusting) AdjustScrollContent();
}

}  // namespace game
