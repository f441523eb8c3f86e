/*
 * Starts the program on a save file that can't be read and checks that the player is told so by a
 * notice, which goes away when confirmed.
 */
#include "../GameRun.h"

using SaveNoticeTest = GameRun;

TEST_F(SaveNoticeTest, a_damaged_save_is_told) {
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / fmt::format("save-notice-{}", getpid());
    Preferences::open(folder / "save.db");
    // A proper file is made and closed first, so that the rubbish replaces a save that nobody
    // holds open.
    Preferences::close();
    std::ofstream(folder / "save.db") << "rubbish";
    Preferences::open(folder / "save.db");
    startProgram();
    waitFor(EnumUIType::PanelSevenLogin);
    run(1);
    EXPECT_THAT(textOf("notice"), testing::HasSubstr("damaged"));
    picture("save_damaged");
    click("btnSure");
    run(0.2f);
    EXPECT_FALSE(World::find("notice"));
    endProgram();
    // The Preferences must leave the file before its folder is removed.
    Preferences::open({});
    std::filesystem::remove_all(folder);
}
