namespace Murrel;

/// <summary>Everything that moves by clips, in the order in which the Motion phase runs it. Tweens come next, then all else.</summary>
internal sealed class Motions
{
    public readonly ActiveList<Animator> Animators = new();
    public readonly ActiveList<ClipPlayer> Players = new();
    public readonly ActiveList<Timeline> Timelines = new();

    public static Motions Current { get; private set; } = new();

    [AtStart(-10)]
    static void Plug(Engine engine)
    {
        Current = new();
        engine.At(Phase.Motion, Current.Run);
    }

    void Run()
    {
        Animators.Run(static a => a.Advance());
        Players.Run(static p => p.Advance());
        Timelines.Run(static t => t.Advance());
    }
}
