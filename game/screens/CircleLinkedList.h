/*
 * Links nodes into a closed ring and hands out raw pointers to them. Walking Next or Previous
 * therefore never reaches null, and a caller must decide for itself where to stop. Each add first
 * makes the node, which the vector then owns, and afterwards splices it in between two neighbours.
 */
#pragma once
#include <memory>
#include <utility>
#include <vector>

namespace game {

template <class T>
struct CircleLinkedNode {
  CircleLinkedNode* Next = nullptr;
  CircleLinkedNode* Previous = nullptr;
  T Value;
};

// A ring: after the last one comes the first. Nodes live as long as the list.
template <class T>
class CircleLinkedList {
 public:
  using Node = CircleLinkedNode<T>;
  Node* head() const { return head_; }
  Node* tail() const { return head_ ? head_->Previous : nullptr; }
  int count() const { return static_cast<int>(nodes_.size()); }

  Node* At(int i) const {  // null beyond the end
    if (i < 0 || i >= count()) return nullptr;
    Node* node = head_;
    while (i-- > 0) node = node->Next;
    return node;
  }
  Node* AddLast(T value) {
    Node* node = Make(std::move(value));
    if (head_)
      Link(head_->Previous, node, head_);
    else
      head_ = node->Next = node->Previous = node;
    return node;
  }
  Node* AddBefore(Node* next, T value) {
    Node* node = Make(std::move(value));
    Link(next->Previous, node, next);
    // Only an insert before the head moves the head. Adding after the tail needs no such step,
    // because tail() is read from head_->Previous.
    if (next == head_) head_ = node;
    return node;
  }
  Node* AddAfter(Node* previous, T value) {
    Node* node = Make(std::move(value));
    Link(previous, node, previous->Next);
    return node;
  }

 private:
  Node* Make(T value) {
    // Each node has its own allocation, so pointers to it stay valid when the vector grows.
    nodes_.push_back(std::make_unique<Node>(Node{nullptr, nullptr, std::move(value)}));
    return nodes_.back().get();
  }
  static void Link(Node* before, Node* node, Node* after) {
    node->Previous = before;
    node->Next = after;
    // Also right when before and after are the same single node: both its links then lead to the
    // new one.
    before->Next = after->Previous = node;
  }
  std::vector<std::unique_ptr<Node>> nodes_;
  Node* head_ = nullptr;
};

}  // namespace game
