#pragma once
#include <string>

// Hunts for what cannot be on a screen: after every frame all that the canvases draw is compared.
// It knows texts, buttons and pictures that meet, what comes, goes or flickers in one frame, broken
// words, ways out that lie off the screen, prices and counters that tell a wrong number.
//
// Lines "! kind | what | seconds | picture | more" tell each finding once, "= 12 ..." how often it
// was met; "page" tells what could be tapped there, "~" how things come and go. The pictures, with
// the places framed in red, are to be looked at: counting numbers and words that fly by are among
// the findings too.
class ScreenHunt {
 public:
  static void Start(const std::string& folder);  // for its pictures; before the game begins
  static void Report();
};
