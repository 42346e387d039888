/*
 * Visits the menu, its settings, records and signs, the intro and the pause, and keeps a picture
 * of each screen. A MenuVisit drives the game by clicks on named things, and its prepare step sets
 * flags and records for the tests that need a saved state. The static Keep adds a check that texts
 * fit their boxes to what the tour does. Most tests are one long walk, in which each click depends
 * on the screen the last one left open.
 */
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel.Menu;
using SkiaSharp;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Window.Tests;

public class MenuTour(Display display)
{
    /// <summary>
    /// Runs the game for a moment first, so that a screen just opened can settle. Labels without
    /// text are passed over, and the others may be up to 8 higher than their box.
    /// </summary>
    static void Keep(Tour tour, MenuVisit menu, string name, params string[] things)
    {
        menu.Game.Run(0.4f);
        tour.Keep(menu.Game, name);
        foreach (var label in MenuVisit.Screen.GetAllBelow<Label>().Where(one => one.Text.Length > 0))
            Assert.True(label.PreferredHeight <= label.Object.Get<Box>()!.Height + 8, $"\"{label.Text}\" does not fit its box.");
        foreach (string thing in things) tour.Shows(menu.Game, Thing(thing));
    }

    /// <summary>
    /// Hovers without clicking, and long enough for what the pointer brings up to appear.
    /// </summary>
    static void Point(MenuVisit menu, string path)
    {
        menu.Game.Hands.MoveTo(Thing(path));
        menu.Game.Run(0.7f);
    }

    [Fact]
    public void The_filmstrip_runs_and_gives_way_to_the_tube()
    {
        using var tour = new Tour(display);
        using var menu = new MenuVisit(skipIntro: false);
        var film = Find.First<IntroController>()!.Object;
        foreach (var (slide,
            name) in new[] { ("Family", "intro"), ("Siren", "intro-siren"), ("Arms", "intro-arms"), ("Hatch", "intro-hatch") })
        {
            // The slides are waited for one after the other, so the list must keep the order of
            // the film.
            menu.Game.RunUntil(() => film.Child("Film/" + slide)!.Active);
            menu.Game.Run(1.7f);
            tour.Keep(menu.Game, name);
            tour.Shows(menu.Game, film.Child("Film/" + slide)!);
        }
        // The film has to switch itself off; nothing is pressed to end it.
        menu.Game.RunUntil(() => !film.Active, atMost: 3);
    }

    [Fact]
    public void Every_screen_of_the_tube_before_the_first_game()
    {
        using var tour = new Tour(display);
        using var menu = new MenuVisit();
        Keep(tour, menu, "menu-first", "Play", "Test card");
        menu.Click("Play");
        // The machine is caught a quarter of a second after the click. The tour is called
        // directly, because the Keep above would let more time pass first.
        menu.Game.Run(0.25f);
        tour.Keep(menu.Game, "menu-robot");
        tour.Shows(menu.Game, Thing("Machine"));
        menu.Game.Run(1);
        Keep(tour, menu, "menu-modes", "House and shelter", "Fire drill", "Staying in");
        menu.Click("House and shelter", "Livia");
        // Pointing at a difficulty brings up its explanation, which is checked after the picture.
        Point(menu, "Normal");
        Keep(tour, menu, "menu-full-game", "Osbert", "Livia", "Start");
        tour.Shows(menu.Game, Find.First<DifficultyTooltipContentHandler>()!.Object);
        menu.Click("Back", "Fire drill");
        Keep(tour, menu, "menu-tutorial", "Plan");
        menu.Click("Back", "Back", "Records");
        Keep(tour, menu, "menu-records-empty", "Readings", "Doormat", "Challenges");
        menu.Click("Back", "Settings");
        Keep(tour, menu, "menu-settings", "Brightness", "Full screen");
        menu.Click("Controls", "Forward/Key");
        Keep(tour, menu, "menu-controls", "Wiring", "Forward/Key");
        menu.Game.Hands.Press(Key.Escape);
        menu.Game.Run(0.2f);
        menu.Click("Next", "Next");
        Keep(tour, menu, "menu-controls-mouse", "Wiring");
        menu.Click("Back", "Back", "Credits");
        Keep(tour, menu, "menu-credits", "Roll", "Left", "Right");

        menu.Press(Key.F12);
        menu.Arrive();
        // Makes sure that the key has really led to the other scene before its picture is kept.
        Assert.Equal("DeveloperMenu", Scenes.Active!.Name);
        tour.Keep(menu.Game, "developer-menu");
        tour.Shows(menu.Game, Find.Named("Back")!);
    }

    [Fact]
    public void The_room_and_the_records_while_a_run_is_saved()
    {
        using var tour = new Tour(display);
        // All this is done while the visit is being set up, so the menu finds the flags and
        // records in place when it is first looked at.
        using var menu = new MenuVisit(prepare: game =>
        {
            Assets.Get<GlobalBoolVariable>("flags/var_continue").Value = true;
            foreach (var badge in Assets.Get<AchievementList>("achievements/list").Achievements) badge.SetAsAchieved();
            // Three digits in each count let the check in Keep try the labels with long numbers.
            foreach (string count in "won lost days longest expeditions expeditions_successful things_saved".Split(' '))
                Assets.Get<GlobalIntVariable>("records/rec_" + count).Value = 888;
            Assets.Get<GlobalFloatVariable>("flags/var_water_eaten").Value = 1234.25f;
            // Saving must come after the path has been made to fail, so that it meets the error;
            // the error is then announced as expected.
            Files.Fail(Path.Combine(game.DataFolder, "settings"));
            SettingsFile.Save("");
            game.ExpectError("The disk refuses");
        });
        Point(menu, "Play");
        Keep(tour, menu, "menu-after", "Continue");
        tour.Shows(menu.Game, Find.Named("Plaster")!);
        tour.Shows(menu.Game, Find.Named("Strip")!);
        menu.Click("Records");
        Point(menu, "Doormat");
        Keep(tour, menu, "menu-records-full", "Cat/Icon");
        menu.Click("Back");
        menu.Play("Staying in");
        Point(menu, "Hard");
        Keep(tour, menu, "menu-shelter-only", "Family");
    }

    [Fact]
    public void The_sign_before_a_shelter_and_a_lifeboat_that_are_occupied()
    {
        using var tour = new Tour(display);
        using var menu = new MenuVisit(prepare: game =>
        {
            // The shelter and the ship each have a flag of their own, and the developer menu is
            // used to start both.
            foreach (string flag in (string[])["flags/var_continue", "ship/flags/ship_continue"]) Assets.Get<GlobalBoolVariable>(flag).Value = true;
        });
        menu.Play("Staying in");
        Show("menu-occupied", "Start");
        menu.Click("Back", "House and shelter");
        Show("menu-occupied-run", "Start");
        menu.Press(Key.F12);
        menu.Arrive();
        Show("developer-menu-occupied", "Console");
        Show("developer-menu-occupied-run", "Ship");

        // On a day, and then on the last entry, which takes more words.
        void Show(string name, string start)
        {
            // Two passes, with "-last" added to the name of the second picture so that it does not
            // replace the first.
            foreach (bool isLast in (bool[])[false, true])
            {
                // Each asset of the chosen kind gets a file named by its save event's tag. With an
                // ID of 7 the text would be {7:{"CurrentDay":36}}. It has to be written before the
                // click that brings up the sign.
                foreach (var said in isLast ? Assets.All<EndGameData>() : (IEnumerable<SavedAsset>)Assets.All<SurvivalData>())
                    File.WriteAllText(Path.Combine(menu.Game.DataFolder, said.SaveEvent!.DataTag),
                        "{" + said.ID + (isLast ? ":{\"ShouldEndGame\":true}}" : ":{\"CurrentDay\":36}}"));
                menu.Game.Hands.Click(Find.Named(start)!);
                menu.Game.Run(0.5f);
                tour.Keep(menu.Game, name + (isLast ? "-last" : ""));
                foreach (string button in (string[])["They stay", "They move out"]) tour.Shows(menu.Game, Find.Named(button)!);
                // Here a text may not be even slightly higher than its box, unlike in Keep.
                foreach (var label in Find.Named("Board")!.GetAllBelow<Label>())
                    Assert.True(label.PreferredHeight <= label.Object.Get<Box>()!.Height, $"\"{label.Text}\" does not fit its box.");
                // Puts the sign away, so that the start button can be clicked again in the next
                // pass or screen.
                menu.Press(Key.Escape);
                menu.Game.Run(0.3f);
            }
        }
    }

    [Theory]
    [InlineData("menu-4x3", 1024, 768)]
    [InlineData("menu-21x9", 1260, 540)]
    public void Room_and_tube_keep_together_in_any_window(string name, int width, int height)
    {
        using var tour = new Tour(display, width, height);
        using var menu = new MenuVisit();
        Keep(tour, menu, name, "Play");
        var tube = Find.Named("Tube")!;
        // The same spot is reckoned once through the camera and once through the canvas, a hundred
        // canvas units to one of the room: 5.5 and 4 there are 550 and 400 here. The two may lie
        // 1.5 apart, both axes added.
        var inRoom = Camera.Main!.ToPicture(new(9.2f + 5.5f, 5.4f + 4, 0));
        var onCanvas = tube.ToWorld(new(550, 400, 0));
        Assert.InRange(MathF.Abs(inRoom.X - onCanvas.X) + MathF.Abs(inRoom.Y - onCanvas.Y), 0, 1.5f);
    }

    [Fact]
    public void Brightness_works_on_the_fastest_level_too()
    {
        using var tour = new Tour(display);
        using var menu = new MenuVisit();
        Quality.Set(0);
        menu.Click("Settings");
        // Pixels run row by row, so the remainder by the width is the column; at a width of 600
        // the columns 0 to 99 count.
        static double LeftOfTheSet(SKBitmap picture) =>
            picture.Pixels.Where((_, at) => at % picture.Width < picture.Width / 6).Average(color => color.Red + color.Green + color.Blue);
        // Measured before the slider is moved, as the yardstick for the picture after it.
        double usual = LeftOfTheSet(tour.Look(menu.Game));
        menu.Slide("Brightness/Slider", 1);
        // The picture must grow clearly brighter, by 1.3 at least, but not more than twice as
        // bright.
        Assert.InRange(LeftOfTheSet(tour.Look(menu.Game)) / usual, 1.3, 2);
    }

    [Fact]
    public void The_pause_hangs_over_house_and_shelter()
    {
        using var tour = new Tour(display);
        // With a family in the shelter the line at the foot is at its longest.
        using var menu = new MenuVisit(prepare: _ => Assets.Get<GlobalBoolVariable>("flags/var_continue").Value = true);
        menu.Play("House and shelter");
        menu.Click("Start");
        menu.Arrive();
        menu.OpenPause();
        Keep(tour, menu, "pause-house", "Figure", "Start again");
        menu.Click("Settings");
        Keep(tour, menu, "pause-settings", "Quality");
        menu.Click("Controls");
        Keep(tour, menu, "pause-controls", "Wiring");
        // Two steps back lead from the controls through the settings to the pause, where the way
        // to the menu is.
        menu.Click("Back", "Back", "To the menu");
        menu.Arrive();
        menu.Play("Staying in");
        menu.Click("Start");
        menu.Arrive();
        menu.Game.Run(2);
        // The pause button is checked before the pause is opened over it.
        tour.Shows(menu.Game, Find.First<PauseButton>()!.Object);
        menu.OpenPause();
        Keep(tour, menu, "pause-shelter", "Carry on");
    }
}
