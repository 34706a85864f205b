#pragma once
#include <memory>

#include "engine/scene/SceneObject.h"
#include "game/customisation/LassoData.h"

namespace engine {
class Text;
}

namespace game {

class PriceButton;
class ShopRefresh;

// A way to get a lasso, or tries with it: a line of LassoGetTryTimesUI.
class LassoTryItem : public Component {
  COMPONENT(LassoTryItem, Component)
 public:
  void RefreshView(LassoData& lasso);
  virtual void OnClick() {}

 protected:
  virtual void Refresh() {}

  Needed<Text> describeText;
  Needed<PriceButton> price;
  std::shared_ptr<LassoData> lassoData;
};

class LassoFreeGetUI : public LassoTryItem {  // the lesson's present
  COMPONENT(LassoFreeGetUI, LassoTryItem)
 public:
  void OnClick() override { FreeGetLassoOnlick(); }
  void FreeGetLassoOnlick();
};

class LassoVideoGetTimesItemUI : public LassoTryItem {
  COMPONENT(LassoVideoGetTimesItemUI, LassoTryItem)
 public:
  void OnClick() override { VideoGetTimesOnclick(); }
  void VideoGetTimesOnclick();

 protected:
  void Refresh() override;
};

class LassoCoinGetTimesItemUI : public LassoTryItem {
  COMPONENT(LassoCoinGetTimesItemUI, LassoTryItem)
 public:
  void OnClick() override { CoinGetTimesOnclick(); }
  void CoinGetTimesOnclick();

  LassoCoinExchangeTimesData coinExchangeTimesData;

 protected:
  void Refresh() override;
};

class LassoMoneyGetTimesItemUI : public LassoTryItem {
  COMPONENT(LassoMoneyGetTimesItemUI, LassoTryItem)
 protected:
  void Refresh() override;

 private:
  std::string Product() const;  // the one on sale, if there is one
  Needed<ShopRefresh> pay;
  Needed<SceneObject> onsale;
};

class LassoActivityItemUI : public LassoTryItem {  // where else it is to be had
  COMPONENT(LassoActivityItemUI, LassoTryItem)
 public:
  void OnClick() override { GoActivityUIOnClick(); }
  void GoActivityUIOnClick();

 protected:
  void Refresh() override;
};

}  // namespace game
