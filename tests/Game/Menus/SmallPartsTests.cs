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
        var options = new System.Text.Json.JsonDocumentOptions
        {
            CommentHandling = System.Text.Json.JsonCommentHandling.Skip,
            AllowTrailingCommas = true
        };
        using var file = System.Text.Json.JsonDocument.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content/input.json")),
            options);
        var table = file.RootElement.GetProperty(names.Name == "Action" ? "actions" : "categories");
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
        Assert.Equal([(true, "Settings"), (false, "Settings"), (false, "First")], [Cancel(true), Cancel(false), Cancel(false)]);
    }

    [Fact]
    public void A_phone_stays_lit_in_landscape_and_is_fast_only_in_a_house()
    {
        using var menu = new MenuVisit([("templates/fixture.json", """
            { "components": [{ "type": "MobileSpecificSettings", "_changeTargetFrameRate": true }] }
            """)]);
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
