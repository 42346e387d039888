namespace Ostrel.Tolvane;

/// <summary>Lies over the shelter while the end of a game is shown, so that nothing behind it answers the pointer.</summary>
public sealed class EndGameRaycastCatcher : Component
{
    public static bool Visible { get; private set; }

    protected override void Enable() => Visible = true;
    protected override void Disable() => Visible = false;

    [AtStart]
    static void Begin() => Visible = false;
}
