#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class TabGroupItem;

struct TabGroupDelegate {
  // Makes a tab's page below the parent when it is first selected.
  using CreateContext =
      std::function<SceneObject*(Transform* parent, const std::string& name, int index)>;
  using OnTabPageClick = std::function<void(const std::string& name, int index)>;
};

// Tabs that show one page at a time. The tabs are the TabGroupItems below this object.
class TabGroup : public Component {
  COMPONENT(TabGroup, Component)
 public:
  void SetCreateContextCall(TabGroupDelegate::CreateContext call) {
    _createContext = std::move(call);
  }
  void SetTabGroupItemClick(TabGroupDelegate::OnTabPageClick call) {
    _onTabPageClick = std::move(call);
  }
  void OnItemCallBack(TabGroupItem* item);
  // Selects the first tab of that number or name, unless it is the present one.
  void SetDefauleTagIndex(int index);
  void SetDefaultTagName(const std::string& name);
  void DeleteSomeTap(const std::string& name);  // the last one of that name

  Ref<Transform> _contextPageTrans;  // parent of the pages that are made

 protected:
  void OnCreate() override;

 private:
  TabGroupDelegate::CreateContext _createContext;
  TabGroupDelegate::OnTabPageClick _onTabPageClick;
  std::vector<Ref<TabGroupItem>> _tabList;
  std::string _curTagName;
  int _curTagIndex = -1;
};

}  // namespace game
