// The phone's sheet for sharing a picture.
#include <nlohmann/json.hpp>

#include "engine/core/Localisation.h"
#include "phone/Answers.h"
#include "phone/Dialogs.h"
#include "phone/JavaClass.h"

namespace phone {
using engine::Json, engine::Localisation;
namespace {

constexpr int kShare = 4001;
enum Result { kFailed = 0, kGood = 1, kCancelled = 2 };

void Share(const std::string& object, const std::string& handler, const std::string& request) {
  const Json what = Json::parse(request);
  const auto text = [&](const char* key) {
    const auto found = what.find(key);
    return found != what.end() && found->is_string() ? found->get<std::string>() : std::string();
  };
  Dialogs::Show({Localisation::Term("PhoneShare"),
                 text("title") + "\n" + text("desc") + "\n" + text("url"),
                 {Localisation::Term("PhoneShare"), Localisation::Term("PhoneCancel")},
                 [=, type = what.value("snsType", 0)](int button) {
                   Json good = Envelope(kShare, button == 0 ? kGood : kCancelled),
                        failed = Envelope(kShare, kFailed, "not shared");
                   good["snsType"] = failed["snsType"] = type;
                   Answers::Send("share", object, handler, good, failed, true);
                 }});
}

[[maybe_unused]] const JavaClass& defined =
    JavaClass::Define("com.kalto.bridge.api.KaltoShare").Method("share", Share);

}  // namespace
}  // namespace phone
