using MurrelKovrel.Tests.Menus;

namespace MurrelKovrel.Benchmarks;

/// <summary>What 600 frames of the first screen cost while nobody touches anything.</summary>
abstract class IdleMenu(string name) : Figure(name, 0)
{
    protected abstract long Count(long bytes, int paintings);

    public override double Measure()
    {
        using var menu = new MenuVisit();
        menu.Game.Run(seconds: 3);
        int paintings = 0;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 600; i++)
        {
            menu.Game.Tick();
            paintings += FrameCounts.TextPaintings;
        }
        return Count(GC.GetAllocatedBytesForCurrentThread() - before, paintings);
    }
}

sealed class IdleMenuTexts() : IdleMenu("texts painted in 600 idle frames of the menu")
{
    protected override long Count(long bytes, int paintings) => paintings;
}

sealed class IdleMenuBytes() : IdleMenu("bytes allocated in 600 idle frames of the menu")
{
    protected override long Count(long bytes, int paintings) => bytes;
}

sealed class MenuRounds() : Figure("textures and objects that nine more rounds of menu and shelter leave behind", 0)
{
    public override double Measure()
    {
        using var menu = new MenuVisit();
        (int Textures, int Objects) Round()
        {
            menu.Play("Staying in");
            menu.Click("Start");
            menu.Arrive();
            menu.LeaveByPause();
            menu.Game.Run(seconds: 1);
            return (FrameCounts.Textures, Find.InLayer(0).Count);
        }
        var first = Round();
        var last = first;
        for (int i = 0; i < 9; i++) last = Round();
        return Math.Abs(last.Textures - first.Textures) + Math.Abs(last.Objects - first.Objects);
    }
}
