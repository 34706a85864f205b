#include "game/debug/SwipieTest.h"

#include <fmt/format.h>

#include "engine/core/Random.h"

namespace game {

FIELDS(SwipieTest, listView, pagePrefab, colours)
FIELDS(SwipieTestPage, backing, text)

void SwipieTest::OnStart() {
  std::vector<DynamicRecyclingListView::VirtualPage> virtualPageData(100);
  int number = 0;
  for (auto& page : virtualPageData) {
    page.pageSize = Random::Range(0, 100) <= 50 ? 512.0f : 256.0f;
    page.pagePrefab = pagePrefab.get();
    page.SetData(Data{Random::Pick(colours), fmt::format("#{0}", ++number)});
  }
  listView->SetVirtualPages(std::move(virtualPageData));
}

void SwipieTestPage::OnPageLoaded(const DynamicRecyclingListView::VirtualPage& page, int) {
  if (!page.data.has_value()) return;
  const auto data = page.GetData<SwipieTest::Data>();
  backing->color = data.color;
  text->SetText(data.title);
}

}  // namespace game
