using Ostrel.MurrelKovrel.Menu;
using static Ostrel.MurrelKovrel.InputMapConsts.Action;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// Lies before the mat while a press there starts the lifeboat, and names the key or button of the device in use. So it does for whoever stands
/// there with something in his hands, until he has thrown something in.
/// </summary>
public sealed class LeaveSign : Component
{
    [Data] SceneObject _board;
    [Data] LabelRenderer _words;

    /// <summary>{0} is the key.</summary>
    [Data] LocalizedText _text, _throwIn;

    /// <summary>He stands there with something, and he has thrown something in before.</summary>
    bool _holds, _hasThrown;

    protected override void Frame()
    {
        var players = ScavengePlayersManager.Instance;
        bool isThere = players != null && players.ScavengeManager != null && players.IsNearRescuePod();
        bool held = _holds;
        _holds = isThere && players!.HandsController.IsHoldingSomething;
        _hasThrown |= held && isThere && !_holds;
        bool leaves = isThere && !_holds && players!.ScavengeManager!.CanActiveJump();
        bool throws = _holds && !_hasThrown && players!.PlayerController!.WouldThrow;
        if (leaves || throws)
            _words.Text = Sentences.Begin((leaves ? _text : _throwIn).Format(KeyNames.NameOf(INTERACT, ShipControls.OfShip)));
        _board.Active = leaves || throws;
    }

    protected override void Check(Report report)
    {
        foreach (var (text, field) in (ReadOnlySpan<(LocalizedText, string)>)[(_text, nameof(_text)), (_throwIn, nameof(_throwIn))])
            if (!text.Format("KEY").Contains("KEY", StringComparison.Ordinal)) report.Fault("The text needs {0} for the key.", field);
    }
}
