using MurrelKovrel.Tests.Ship;

namespace MurrelKovrel.Benchmarks;

/// <summary>A closed window stays active, so it must be its animation that takes it out of the picture.</summary>
sealed class ClosedWindowsDrawCalls() : Figure("draw calls of the cabin after every window was open, less those before", 0), ICounted
{
    public override double Measure()
    {
        try
        {
            using var screen = new TestScreen(1280, 720);
            using var boat = Lifeboat.New();
            // The lamps stand as they will afterwards.
            Lifeboat.Day.StarlogOpened = true;
            Lifeboat.Evening.UpdateVisualLayer();
            int before = DearestFrame(screen, boat);
            foreach (var window in Lifeboat.Root.GetAllBelow<WindowView>(inactive: true))
            {
                window.Show();
                boat.Pass(0.5f);
                window.Hide(true);
                boat.Pass(0.5f);
            }
            return before == 0 ? double.NaN : DearestFrame(screen, boat) - before;
        }
        catch (NoWindowException e)
        {
            Console.Error.WriteLine($"Not measured: {Name}. {e.Message}");
            return double.NaN;
        }
    }

    /// <summary>Of two seconds, since lamps and eyes blink.</summary>
    static int DearestFrame(TestScreen screen, Lifeboat boat) => Enumerable.Range(0, 20).Max(_ =>
    {
        boat.Game.Tick(0.1);
        screen.Draw(boat.Game);
        return FrameCounts.DrawCalls;
    });
}

/// <summary>The log is open, and nothing is pointed at.</summary>
abstract class OpenLog(string name) : Figure(name, 0), ICounted
{
    protected const int Frames = 600;

    protected abstract double Measure(TestGame game);

    public sealed override double Measure()
    {
        using var boat = Lifeboat.New();
        boat.Click("Teleprinter");
        boat.Game.Hands.MoveTo(2, 2);
        boat.Game.Run(seconds: 20);
        return Measure(boat.Game);
    }
}

sealed class OpenLogBytes() : OpenLog("bytes allocated in 600 frames with the log open")
{
    protected override double Measure(TestGame game) => Bytes(game, Frames);
}

sealed class OpenLogTexts() : OpenLog("texts painted in 600 frames with the log open")
{
    protected override double Measure(TestGame game) => Paintings(game, Frames);
}
