using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>Keeps a trigger on the side of its object toward which the player last steered.</summary>
public sealed class CollectorController : Component
{
    [Data] SceneObject _trigger, _topCollector, _bottomCollector, _leftCollector, _rightCollector;

    /// <summary>Things are taken from their points, so the trigger never holds one.</summary>
    public ScavengeItem? Collect() => null;

    protected override void Frame()
    {
        float vertical = ControlModes.Player.Axis(InputMapConsts.Action.MOVEVERTICAL);
        float horizontal = ControlModes.Player.Axis(InputMapConsts.Action.MOVEHORIZONTAL);
        if (vertical == 0 && horizontal == 0) return;
        var side = vertical > 0 ? _topCollector : vertical < 0 ? _bottomCollector : horizontal < 0 ? _leftCollector : _rightCollector;
        (_trigger.Position, _trigger.Rotation) = (side.Position, side.Rotation);
    }
}
