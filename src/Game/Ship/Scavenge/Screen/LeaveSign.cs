using Ostrel.MurrelKovrel.Menu;
using static Ostrel.MurrelKovrel.InputMapConsts.Action;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>Lies before the mat while a press there starts the lifeboat, and names the key or button of the device in use.</summary>
public sealed class LeaveSign : Component
{
    [Data] SceneObject _board;
    [Data] LabelRenderer _words;

    /// <summary>{0} is the key.</summary>
    [Data] LocalizedText _text;

    protected override void Frame()
    {
        var players = ScavengePlayersManager.Instance;
        bool leaves = players != null && players.ScavengeManager != null && players.ScavengeManager.CanActiveJump()
            && players.IsNearRescuePod() && !players.HandsController.IsHoldingSomething;
        if (leaves) _words.Text = Sentences.Begin(_text.Format(KeyNames.NameOf(INTERACT, ShipControls.OfShip)));
        _board.Active = leaves;
    }

    protected override void Check(Report report)
    {
        if (!_text.Format("KEY").Contains("KEY", StringComparison.Ordinal)) report.Fault("The text needs {0} for the key.", nameof(_text));
    }
}
