/*
 * Hands the command line and the game's start settings to the engine, and returns its result as
 * the exit code.
 */
#include "engine/App.h"

int main(int argc, char** argv) {
    return engine::App::run(argc, argv, {"Zandor", "Launch", "zandor", {"UI/PanelLoading", "Scenes/UI"}});
}
