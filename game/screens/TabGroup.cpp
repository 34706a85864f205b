#include "game/screens/TabGroup.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/screens/TabGroupItem.h"

namespace game {

FIELDS(TabGroup, _contextPageTrans)
HANDLERS(TabGroup, SetDefauleTagIndex, SetDefaultTagName, DeleteSomeTap)

void TabGroup::OnCreate() {
  int place = 0;
  for (TabGroupItem* item : GetAllInChildren<TabGroupItem>()) {
    if (item->_tabPageIndex == -1) item->_tabPageIndex = place;
    _tabList.emplace_back(item);
    ++place;
  }
  SetDefauleTagIndex(std::exchange(_curTagIndex, -1));
}

void TabGroup::OnItemCallBack(TabGroupItem* item) {
  if (!item) {
    Log::Error("Please check TabGroupItem button click setting in Orvel Editor ! Group name = {}",
               name());
    return;
  }
  _curTagIndex = item->_tabPageIndex;
  _curTagName = item->_tabPageName;
  if (item->IsContextEmpty() && _createContext)
    item->AddContext(_createContext(_contextPageTrans.get(), _curTagName, _curTagIndex));
  if (_onTabPageClick) _onTabPageClick(_curTagName, _curTagIndex);
  for (const auto& other : _tabList) {
    if (!other) continue;
    if (other.get() == item)
      other->Select();
    else
      other->Unselect();
  }
}

void TabGroup::SetDefauleTagIndex(int index) {
  if (_curTagIndex == index) return;
  if (_tabList.empty()) _curTagIndex = index;  // until OnCreate
  for (const auto& item : _tabList)
    if (item && item->_tabPageIndex == index) return OnItemCallBack(item.get());
}
void TabGroup::SetDefaultTagName(const std::string& name) {
  if (_curTagName == name) return;
  for (const auto& item : _tabList)
    if (item && item->_tabPageName == name) return OnItemCallBack(item.get());
}

void TabGroup::DeleteSomeTap(const std::string& name) {
  for (auto item = _tabList.end(); item != _tabList.begin();) {
    --item;
    if (!*item || (*item)->_tabPageName != name) continue;
    (*item)->object()->SetActive(false);
    World::Destroy(item->get());
    _tabList.erase(item);
    return;
  }
}

}  // namespace game
