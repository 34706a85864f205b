/*
 * Leads a finger through the shop and the offers, one small step with each call of Frame, and
 * prints what every purchase did. While product_ is empty, Frame opens the next place and searches
 * it for a price; FindPrice hands what it tapped to Begin, which sets product_, and from then on
 * Frame calls GoOn until that purchase is over and product_ is empty again. next_ keeps the steps
 * apart, and a picture waiting in picture_ holds back all further steps. The field for the number
 * of purchases must be set before the first Frame, since with 0 it ends at once.
 */
#pragma once
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <deque>
#include <map>
#include <random>
#include <set>
#include <sstream>
#include <string>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/draw/Graphics.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/save/DataManager.h"
#include "game/offers/TimedOffer.h"
#include "game/screens/UIController.h"
#include "game/screens/UIToast.h"
#include "game/screens/Windows.h"
#include "game/store/ProductGoods.h"
#include "game/store/ShopRefresh.h"
#include "phone/Dialogs.h"
#include "tests/robot/Finger.h"

// Taps whatever has a price in money: in the shop, page by page, and in the windows of offers. It
// tells what stood on the card, what came, what the player was told, and whether the same price can
// be tapped once more; with a folder it takes pictures of all that.
class Shopper {
 public:
  int most = 0;    // purchases; then it has done
  int answer = 0;  // which button of the shop's dialog it taps: 0 pays, see phone/Purchases.cpp
  std::string folder;

  // Places one after the other, split by "|": the name of a tab of the shop, "offers", "press NAME"
  // for a button, "tap X Y", or any handler that a button's "click" may name. "only PRODUCT" leaves
  // all other products alone.
  void GoTo(const std::string& places) {
    // Replaces the places of the default list, but products named by "only" add up over several
    // calls. "CoinsTab|only abc|press Y" leaves two places and one wanted product.
    places_.clear();
    std::istringstream list(places);
    for (std::string place; std::getline(list, place, '|');)
      if (place.starts_with("only "))
        wanted_.insert(place.substr(5));
      else
        places_.push_back(place);
  }
  // Another seed begins at another place.
  void Shuffle(unsigned seed) { std::shuffle(places_.begin(), places_.end(), std::mt19937(seed)); }

  // With each frame. False: there is nothing left to buy.
  bool Frame() {
    constexpr int kUntilDrawn = 3;  // frames
    // Shoot only notes the name; the picture is saved on the third frame after, when the screen
    // has been drawn anew. exchange empties picture_, which lets the steps go on.
    if (!picture_.empty() && ++drawn_ == kUntilDrawn) {
      engine::Graphics::SaveScreenshot(std::exchange(picture_, ""));
      drawn_ = 0;
    }
    // Comes before any waiting, so that a short toast between two steps is heard too.
    Hear();
    const double now = engine::Clock::unscaledTime();
    // GoesOn stands first, so it is asked in every frame, even while the other two conditions
    // would wait.
    if (finger_.GoesOn() || now < next_ || !picture_.empty()) return true;
    next_ = now + 0.5;
    if (!product_.empty()) {
      GoOn(now);
      return true;
    }
    // Checked only between purchases, so the last one is still followed to its end. A negative
    // number is never reached; then the places alone set the end.
    if (count_ == most) return false;
    // "press" and "tap" are steps on the way to a place, so they are done before any price is
    // sought: with "CoinsTab|press Y" nothing is bought until Y has been pressed.
    if (place_.empty() || (!places_.empty() && IsOnTheWay(places_.front()))) return OpenNext();
    // With a folder, each search takes two steps: first the picture of the cards, then, with
    // hasLooked_ set, the search itself. Begin needs that picture, for it renames it.
    if (!folder.empty() && !std::exchange(hasLooked_, true)) {
      Shoot("card");
      return true;
    }
    hasLooked_ = false;
    if (FindPrice()) return true;
    if (slides_ == 0) return OpenNext();
    --slides_;  // further on there may be more
    if (IsTab(place_))
      finger_.Slide({360, 400}, {360, 800});
    else if (!finger_.Press({"Right"}))
      slides_ = 0;
    // Longer than the usual half second, so that the sliding has come to rest before the next
    // search.
    next_ = now + 1.5;
    return true;
  }

 private:
  // ---- places

  static bool IsTab(const std::string& place) {  // also "StoreTab(Clone)", of gift packs
    return place.find("Tab") != std::string::npos && !IsOnTheWay(place);
  }
  // Such places also count as no tab, even if the name to press has "Tab" in it.
  static bool IsOnTheWay(const std::string& place) {
    return place.starts_with("press ") || place.starts_with("tap ");
  }

  bool OpenNext() {
    if (places_.empty()) return false;
    const auto ui = game::UIController::Instance();
    const std::string place = places_.front();
    next_ = engine::Clock::unscaledTime() + 2;
    // Closes one window per step, seven at most, before another place is opened. The same place
    // again, as GoOn puts it back after a purchase, leaves the windows alone.
    if (!IsOnTheWay(place) && place != place_ && game::Windows::Instance()->Front() &&
        ++tries_ < 8 && finger_.Press({"Close", "Cross", "Ok", "Done", "Back"}))
      return true;
    if (IsTab(place) && !finger_.Press({("Tabs/" + place).c_str()}) &&
        !(ui->isShopShowing && tries_ > 2)) {  // it is the chosen one
      // tries_ is shared with the closing of windows above. Each try takes two seconds, so a tab
      // that cannot be reached is given up after some 40 seconds at most.
      if (++tries_ > 20) {
        std::printf("found no way to %s\n", place.c_str());
        places_.pop_front();
        tries_ = 0;
      } else if (!finger_.Press({"bar_bot/Shop", "KaltoGameTouchStart(Clone)", "root/Start"})) {
        finger_.Press({"Ok", "Cross", "Close", "Continue", "Done", "Take", "Back"});
      }
      return true;
    }
    tries_ = 0;
    places_.pop_front();
    place_ = place;
    constexpr int kScreens = 12, kPages = 6;
    // How many times Frame may slide or turn the page here before it leaves for the next place.
    slides_ = IsTab(place) ? kScreens : kPages;
    if (IsTab(place)) return true;
    if (ui->isShopShowing && !IsOnTheWay(place)) ui->HideShop();
    Open(place);
    return true;
  }
  void Open(const std::string& place) {
    const auto offers = engine::World::FindAll<game::TimedOffer>();
    std::istringstream words(place);
    std::string what, name;
    words >> what;
    if (place == "offers") {
      // Each offer becomes a place of its own at the front, so all of them are done, in reversed
      // order, before the rest of the list.
      for (const auto* offer : offers) places_.push_front("offer " + offer->name());
    } else if (what == "offer") {
      words >> name;
      for (auto* offer : offers)
        if (offer->name() == name) offer->Open();
    } else if (what == "press") {
      // Takes the whole rest of the line, since names of buttons may have spaces in them.
      std::getline(words >> std::ws, name);
      if (!finger_.Press({name.c_str()})) std::printf("found no %s\n", name.c_str());
    } else if (what == "tap") {
      engine::Vec2 at;
      words >> at.x >> at.y;
      finger_.Touch(engine::TouchPhase::Began, at);
    } else {
      // Whatever is left is read as a handler and called, such as
      // "SubscribeUIButton.ShowSubscribeUI" of the default list.
      engine::Callbacks call;
      engine::Field<engine::Callbacks>::Read(
          call, place, engine::ReadContext(nullptr, nullptr, "places", place));
      call.Invoke();
    }
  }

  // Begins at most one purchase and returns true if it did. Sellers with a product id go first;
  // then come buttons known only by a price as their text.
  bool FindPrice() {
    for (const auto* seller : engine::World::FindAll<game::ShopRefresh>()) {
      if (seller->purchaseId.empty() || tried_.contains(seller->purchaseId)) continue;
      if (!wanted_.empty() && !wanted_.contains(seller->purchaseId)) continue;
      for (const engine::Button* button : seller->GetAllInChildren<engine::Button>()) {
        const std::string& name = button->object()->name();
        const bool sells = seller->name() == "Price" || name == "Price" || name == "Quick" ||
                           name == "Buy" || name == "Yes" || name == "Start";
        // A button that the finger cannot press is passed over without being marked as tried, so a
        // later search, after sliding, can still find it.
        if (!sells || !finger_.Press(button)) continue;
        Begin(*button, seller->purchaseId, TextsOf(*seller->object()));
        std::printf("  brings:");
        // Needs Begin to have run, which sets product_.
        for (const auto& reward : game::ProductGoods::Of(product_, seller->offerPackType))
          std::printf(" %s %s %d", engine::ToString(reward->Type).c_str(), reward->GoodsId.c_str(),
                      reward->RewardCount());
        std::printf("\n");
        return true;
      }
    }
    for (const engine::Button* button : engine::World::FindAll<engine::Button>()) {  // of events
      const engine::Text* text = button->object()->GetInChildren<engine::Text>();
      const bool isPrice =
          text && (text->text.starts_with('$') || text->text.ends_with("元"));  // "6元"
      if (!isPrice || button->GetInParents<game::ShopRefresh>()) continue;
      const std::string card = TextsOf(*button->object()->parent());
      // These have no product id, so the texts of the card stand in for it, and a list of wanted
      // products rules them all out.
      if (!wanted_.empty() || tried_.contains(card) || !finger_.Press(button)) continue;
      tried_.insert(card);
      // The number only has to be unique. The first gift of a fresh run is "gift1"; as Begin adds
      // that name to tried_ too, the next one is "gift3".
      Begin(*button, "gift" + std::to_string(tried_.size()), card);
      return true;
    }
    return false;
  }
  static std::string TextsOf(const engine::SceneObject& card) {
    std::string all;
    for (const engine::Text* text : card.GetAllInChildren<engine::Text>())
      if (!text->text.empty()) all += (all.empty() ? "" : " | ") + text->text;
    return all;
  }

  // ---- a purchase

  void Begin(const engine::Button& button, const std::string& product, const std::string& card) {
    // The card was taken before it was known which product would be tapped; now it gets its final
    // name. product_ is not set yet, so the name is built from the parameter.
    if (!folder.empty())
      std::rename((folder + "/card.png").c_str(), NameOfPicture(product, "card").c_str());
    product_ = product;
    tried_.insert(product);
    ++count_;
    button_ = &button;
    isAgain_ = hasShot_ = false;
    began_ = engine::Clock::unscaledTime();
    before_ = Values();
    // From here on GoOn answers the dialogs itself; it sets the automatic answer again when the
    // purchase ends.
    phone::Dialogs::SetAutomatic(std::nullopt);
    std::printf("%s: %s\n", product.c_str(), card.c_str());
  }

  // Dialogs go first, and each answer starts the waiting anew. Answered at 10 s, with no further
  // dialog, "soon" is taken after 11.5 s; at 18 s it tells what came and taps the price again, and
  // at 21 s it tells once more and ends.
  void GoOn(double now) {
    if (const phone::Dialog* dialog = phone::Dialogs::open()) {
      // The first call reads and photographs the dialog, a later one answers it, so that the
      // picture still shows it open.
      if (!std::exchange(isRead_, true)) {
        std::printf("  %s: %s | %s\n", isAgain_ ? "asked again" : "asked", dialog->title.c_str(),
                    dialog->text.c_str());
        return Shoot("dialog");
      }
      const bool isTheShops = dialog->buttons.size() > 2;
      // More than two buttons mark the shop's own dialog, which gets the chosen answer; others get
      // button 0. On the second tap every dialog gets button 1.
      phone::Dialogs::Answer(isAgain_ ? 1 : isTheShops ? answer : 0);
      isRead_ = false;
      began_ = now;
      return;
    }
    constexpr double kSoon = 1.5, kArrives = 8, kAnswers = 3;  // seconds
    if (!isAgain_ && now > began_ + kSoon && !std::exchange(hasShot_, true)) return Shoot("soon");
    if (now < began_ + (isAgain_ ? kAnswers : kArrives)) return;
    TellWhatCame();
    Shoot(isAgain_ ? "again" : "later");
    began_ = now;
    // Only the first round gets here with isAgain_ false. If the button is gone or cannot be
    // pressed, the purchase ends at once without a second round.
    if (!std::exchange(isAgain_, true) && button_ && finger_.Press(button_.get())) return;
    product_.clear();
    phone::Dialogs::SetAutomatic(0);
    // A place outside the shop, or a shop that has closed, is put back to be opened again for its
    // other prices. This comes to an end because tried_ keeps each product from being bought
    // twice.
    if (!IsOnTheWay(place_) && !game::UIController::Instance()->isShopShowing)
      places_.push_front(place_);
  }

  void Shoot(const char* what) {
    if (folder.empty()) return;
    // The name is made now and not when the picture is saved, so GoOn may clear product_ right
    // after.
    picture_ = product_.empty() ? folder + "/card.png" : NameOfPicture(product_, what);
    engine::Graphics::SetScreenOn(true);
  }
  std::string NameOfPicture(const std::string& product, const std::string& what) {
    // Adding 1000 and cutting off the first digit pads with zeros: the 7th picture gets "007",
    // which keeps the files in order up to 999.
    std::string number = std::to_string(1000 + ++pictures_).substr(1);
    return folder + "/" + number + "-" + product + "-" + what + ".png";
  }

  void Hear() {
    const auto toast = engine::World::FindFirst<game::UIToast>();
    const std::string said = toast ? toast->object()->GetInChildren<engine::Text>(true)->text : "";
    // Prints only when the words change. Once the toast is gone said_ becomes empty, so the same
    // words are told again the next time.
    if (std::exchange(said_, said) != said && !said.empty())
      std::printf("  told: %s\n", said.c_str());
  }

  // ---- what came

  using Amounts = std::map<std::string, std::string>;
  static Amounts Values() {
    game::DataManager::SaveToDisk();
    Amounts all;
    const game::GameData& document = game::DataManager::Document();
    for (const auto& [key, purse] : document.SyncableCurrencies) {
      double sum = 0;
      // Subtractions are added, so they count as negative numbers: 500 and -120 on one device and
      // 30 on another make 410.
      for (const auto& [device, part] : purse) sum += part.Additions + part.Subtractions;
      all[key] = std::to_string(std::llround(sum));
    }
    for (const auto& [key, item] : document.SyncableItems) all[key] = item.ValueString;
    return all;
  }
  // Of no use to the player, or the same with every payment.
  static bool IsBookkeeping(const std::string& key) {
    // Looks for these words anywhere in the key, and upper and lower case differ, which is why
    // "Analytic" is there twice.
    for (const char* word :
         {"VipUserData", "VipReward", "Swrve", "Analytic", "analytic", "RechargeGift",
          "deliveredOrder", "documentWrites", "totalMoney", "Name", "currentEquipedDecoration",
          "HasZooSlot", "intersisitalPayment"})
      if (key.find(word) != std::string::npos) return true;
    return false;
  }
  void TellWhatCame() {
    const Amounts now = Values();
    // Goes through the present keys: a new one is told with nothing before the arrow, one that has
    // vanished is not told.
    for (const auto& [key, value] : now) {
      const std::string was = before_.contains(key) ? before_[key] : "";
      if (was != value && !IsBookkeeping(key))
        std::printf("  %s: %.40s -> %.40s\n", key.c_str(), was.c_str(), value.c_str());
    }
    // So the second round tells only what the second tap changed.
    before_ = now;
  }

  Finger finger_;
  std::deque<std::string> places_{"OffersTab",
                                  "StoreTab(Clone)",  // of the Chinese editions
                                  "AnimalsTab",
                                  "CoinsTab",
                                  "MapTab",
                                  "offers",
                                  "Windows.Open('EpicCatAndDogDetailsUI')",
                                  "SubscribeUIButton.ShowSubscribeUI"};
  // tried_ holds product ids, made-up gift names and texts of cards side by side; an empty wanted_
  // means that every product will do.
  std::set<std::string> tried_, wanted_;
  std::string place_, product_, said_, picture_;
  engine::Ref<const engine::Button> button_;
  Amounts before_;
  int slides_ = 0, tries_ = 0, count_ = 0, pictures_ = 0, drawn_ = 0;
  bool isAgain_ = false, isRead_ = false, hasShot_ = false, hasLooked_ = false;
  double next_ = 0, began_ = 0;
};
