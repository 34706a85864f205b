// A page within the game. Nothing here draws pages: the phone names it, and the browser can open
// it.
#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "phone/Dialogs.h"
#include "phone/JavaClass.h"

namespace phone {
using engine::Localisation;

static void ShowPage(const std::string& url, const std::string& object,
                     const std::string& handler) {
  Dialogs::Show({Localisation::Term("PhonePage"),
                 url,
                 {Localisation::Term("PhoneOpenBrowser"), Localisation::Term("PhoneClose")},
                 [=](int button) {
                   if (button == 0) engine::Device::OpenAddress(url);
                   engine::World::PostMessage(object, handler, "AutoClose");
                 }});
}

[[maybe_unused]] static const JavaClass& webViewClass =
    JavaClass::Define("com.kalto.webview.KaltoWebView")
        .Method("show", ShowPage)
        .Method("close", [] {});

}  // namespace phone
