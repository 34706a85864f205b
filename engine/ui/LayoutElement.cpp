#include "engine/ui/LayoutElement.h"

namespace engine {

FIELDS(LayoutElement, ignore, minWidth, minHeight, preferredWidth, preferredHeight, flexibleWidth,
       flexibleHeight)

void LayoutElement::Override(int axis, SizeRequest& request) const {
  const auto take = [](float own, float& value) {
    if (own >= 0) value = own;
  };
  take(axis == 0 ? minWidth : minHeight, request.min);
  take(axis == 0 ? preferredWidth : preferredHeight, request.preferred);
  take(axis == 0 ? flexibleWidth : flexibleHeight, request.flexible);
}

uint64_t LayoutElement::State() const {
  return (StateHash() << ignore << minWidth << minHeight << preferredWidth << preferredHeight
                      << flexibleWidth << flexibleHeight)
      .value();
}

}  // namespace engine
