using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>Makes a stick of the mouse: while its button is held, the way that it has been dragged steers.</summary>
public sealed class CustomMouseController : Component
{
    /// <summary>Pixels of dragging that push the stick all the way.</summary>
    public int AxisEase = 100;

    Vector2 _delta;

    protected override void Frame()
    {
        if (!Input.Ready) return;
        var player = ControlModes.Player;
        _delta += new Vector2(player.Axis(OlderInput.Action.MouseHorizontal), player.Axis(OlderInput.Action.MouseVertical));
        if (player.Down(OlderInput.Action.MauseControllerStartPoint)) _delta = Vector2.Zero;
        Push(player.Held(OlderInput.Action.MauseControllerStartPoint) ? _delta / AxisEase : Vector2.Zero);
    }

    /// <summary>The stick outlives the scene, and the house would go on being steered by it.</summary>
    protected override void Disable() => Push(Vector2.Zero);

    static void Push(Vector2 way)
    {
        if (Input.CustomControllers.Count == 0) return;
        Input.CustomControllers[0].SetAxis(0, way.X);
        Input.CustomControllers[0].SetAxis(1, way.Y);
    }
}
