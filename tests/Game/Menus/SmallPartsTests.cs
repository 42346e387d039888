/*
 * Checks small parts of the game that have little to do with each other: input numbers, the cancel
 * key, things flying past the menu, and the settings for a phone. Components that need an object
 * of their own are given to MenuVisit in a fixture template, which the test then copies into the
 * scene.
 */
using System.Reflection;
using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Tests.Menus;

public class SmallPartsTests
{
    [Theory]
    [InlineData(typeof(Ostrel.Core.Controls.InputMapConsts.Action))]
    [InlineData(typeof(Ostrel.Core.Controls.InputMapConsts.Category))]
    public void The_older_names_of_the_input_have_the_numbers_of_its_file(Type names)
    {
        // By default JsonDocument refuses comments and trailing commas, so both are allowed for
        // the input file.
        var options = new System.Text.Json.JsonDocumentOptions
        {
            CommentHandling = System.Text.Json.JsonCommentHandling.Skip,
            AllowTrailingCommas = true
        };
        using var file = System.Text.Json.JsonDocument.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content/input.json")),
            options);
        var table = file.RootElement.GetProperty(names.Name == "Action" ? "actions" : "categories");
        // Goes from the constants to the file: a constant without an entry fails, while an entry
        // without a constant passes.
        Assert.All(names.GetFields(BindingFlags.Public | BindingFlags.Static),
            name => Assert.Equal(table.GetProperty(name.Name).GetProperty("number").GetInt32(), name.GetValue(null)));
    }

    [Fact]
    public void Cancel_closes_a_panel_before_it_goes_back_a_screen_unless_that_is_blocked()
    {
        using var menu = new MenuVisit([("templates/fixture.json", """
            { "components": [{ "type": "ClosePanelOnCancelPress", "_panelToClose": "#panel" }],
              "children": [{ "name": "Panel", "id": "panel" }] }
            """)]);
        var closer = Copy(Assets.Get<SceneObject>("fixture")).Get<ClosePanelOnCancelPress>()!;
        menu.Click("Settings", "Controls");
        (bool, string) Cancel(bool blocked)
        {
            closer.SetCloseActionBlocked(blocked);
            menu.Press(Key.Escape);
            return (closer.Object.Children[0].Active, MenuVisit.Screen.ObjectName);
        }
        // Blocked, the key leaves the panel open and goes from Controls back to Settings. Allowed,
        // it closes the panel and the screen stays. With the panel closed, the next press goes
        // back to the first screen.
        Assert.Equal([(true, "Settings"), (false, "Settings"), (false, "First")], [Cancel(true), Cancel(false), Cancel(false)]);
    }

    [Fact]
    public void Something_flies_past_the_window_now_and_then()
    {
        // The wait is counted from the frame in which the manager first exists, which may lie
        // before the constructor of MenuVisit returns. Hence the hook in the late phase.
        double? before = null;
        using var menu = new MenuVisit(prepare: _ => Engine.Current.At(Phase.Late, () =>
        {
            if (before is null && Find.First<FlyingVisualsManager>() != null) before = Clock.Time;
        }));
        var fliers = Find.First<FlyingVisualsManager>()!.Object;
        // The first flier may take 20 to 40 seconds and the later ones 12 to 30, counted from when
        // the last has gone. The 0.2 allows for steps of 0.1 seconds.
        foreach (var (least, most) in new[] { (20, 40), (12, 30), (12, 30), (12, 30) })
        {
            WaitUntil(flies: true);
            Assert.InRange(Clock.Time - before!.Value, least - 0.2, most + 0.2);
            WaitUntil(flies: false);
            before = Clock.Time;
        }

        void WaitUntil(bool flies)
        {
            for (double end = Clock.Time + 60; fliers.GetAllBelow<SpriteRenderer>().Count > 0 != flies; menu.Game.Tick(0.1))
                Assert.True(Clock.Time < end, flies ? "Nothing comes." : "It never leaves.");
        }
    }

    [Fact]
    public void A_phone_stays_lit_in_landscape_and_is_fast_only_in_a_house()
    {
        using var menu = new MenuVisit([("templates/fixture.json", """
            { "components": [{ "type": "MobileSpecificSettings", "_changeTargetFrameRate": true }] }
            """)]);
        // Kept, so that the object outlives the change from the menu to the house.
        Scenes.Keep(Copy(Assets.Get<SceneObject>("fixture")));
        menu.Play("Last shopping trip");
        menu.Click("Start");
        menu.Arrive();
        Assert.Equal((60, Handheld.Never), (App.FrameRate, Handheld.SleepAfter));
        Assert.Equal([Orientation.LandscapeLeft, Orientation.LandscapeRight], Handheld.Allowed.Order());
        menu.LeaveByPause();
        Assert.Equal(30, App.FrameRate);
    }
}
