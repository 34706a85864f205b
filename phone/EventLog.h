#pragma once
#include <string>
#include <vector>

#include "phone/JavaClass.h"

namespace phone {

// events.txt: all that the services were told, a line each. It is at most a second behind.
struct EventLog {
  static void Note(const std::string& event, const std::vector<JavaValue>& values);
};

}  // namespace phone
