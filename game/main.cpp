#include "engine/app/App.h"

int main(int count, char** words) { return engine::App::Run(count, words); }
