namespace Murrel.Tests;

public sealed class ControlTests
{
    [Fact]
    public void A_toggle_that_goes_on_switches_the_other_off_first_and_is_seen_on_by_its_listeners()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        var group = canvas.Add<ToggleGroup>();
        var told = new List<string>();
        Toggle a = Make("A", 100), b = Make("B", 400);
        a.On = true;
        a.Changed.Add(on => told.Add($"A {on}, B is {b.On}"));
        b.Changed.Add(on => told.Add($"B {on}"));

        game.Hands.Click(b.Object);
        b.On = true;

        Assert.Equal(["A False, B is True", "B True"], told);

        Toggle Make(string name, float x)
        {
            var o = Page.At(canvas, name, x, 100, 200, 100);
            o.Add<Image>();
            return o.Add<Toggle>(t => t.Group = group);
        }
    }
}
