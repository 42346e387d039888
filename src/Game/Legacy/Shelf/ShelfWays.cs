using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Menu;

namespace Ostrel.Legacy;

/// <summary>The ways between the scenes of the old stock, and what a house needs that the older starts know nothing of.</summary>
[Dormant]
public sealed class ShelfWays : Component
{
    [Data] GameSetup? _setup, _tutorialSetup;
    [Data] GlobalIntVariable? _controlMode;

    bool _leaving;

    /// <summary>Loads the scene as soon as nothing is held, since a held key would skip an intro.</summary>
    public void Open(string scene)
    {
        if (!_leaving && (GameManager.Instance == null || MenuManager.MayStart)) Run(Opening(scene));
    }

    public void PrepareHouse() => Prepare(_setup!, _setup!.GetRandomScavengeLevelName()!);

    public void PrepareTutorial() => Prepare(_tutorialSetup!, _tutorialSetup!.ForcedLevelStem);

    IEnumerator<Wait> Opening(string scene)
    {
        _leaving = true;
        yield return Wait.Until(() => !RawInput.AnythingHeld);
        Scenes.Load(scene);
    }

    void Prepare(GameSetup setup, string house)
    {
        if (!MenuManager.MayStart) return;
        var session = GameSessionData.Instance!;
        (session.CurrentChallenge, session.Setup) = (null, setup);
        (session.Difficulty, session.Character) = (EGameDifficulty.NORMAL, ECharacter.DAD);
        session.SetScavengeData(session.GetCurrentDifficulty().PrepareTime, session.GetCurrentDifficulty().ScavengeTime);
        GameManager.Instance!.ScavangeSceneName = house;
        var mode = (EPlayerInput)_controlMode!.Value;
        ControlModes.Apply(mode, bothLayouts: true);
        if (mode == EPlayerInput.KEYBOARD) return;
        // The older keys walk, and the mode's own would go on walking beside them. With keys alone those also turn, so there they stay.
        foreach (var map in ControlModes.Player.Maps)
            if (map.Controller is Keyboard && ControlModes.IsOfAMode(map.Category)) map.On = false;
    }
}
