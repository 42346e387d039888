namespace Ostrel.MurrelKovrel;

/// <summary>
/// A look that was only lent for this scene is taken back at its end, unless it has been won.
/// A program that was closed meanwhile has saved it, so it is also taken back when the next scene wakes.
/// </summary>
public class DisableSkinIfNotUnlocked : Component
{
    [Data] GlobalBoolVariable? _isSkinUnlockedVariable;
    [Data] protected SkinController _skinController;

    // The controller may have been removed first, so its variable is kept from the wake.
    GlobalIntVariable _index;

    protected override void Wake()
    {
        _index = _skinController.CurrentSkinIndex;
        TakeBack();
    }

    protected override void TearDown() => TakeBack();

    void TakeBack()
    {
        if (_isSkinUnlockedVariable != null && !_isSkinUnlockedVariable.Value) _index.SetValue(0);
    }

    protected override void Check(Report report)
    {
        if (_isSkinUnlockedVariable == null || _skinController == null || _skinController.DataList == null) return;
        foreach (var look in _skinController.DataList.SkinData.Skip(1))
            if (look.SkinId != null && look.IsUnlockedVariable != null && look.IsUnlockedVariable != _isSkinUnlockedVariable)
                report.Fault($"\"{ObjectName}\" goes back to its first look until {_isSkinUnlockedVariable.Guid} is set, "
                    + $"so {look.SkinId.Guid} would be taken back as well. A thing whose look is a prize has no others.");
    }
}

/// <summary>Lends a look while its challenge is played.</summary>
public sealed class ChallengeSkinController : DisableSkinIfNotUnlocked
{
    [Data] GlobalBoolVariable? _isChallenge01Active;
    [Data] SkinId? _forcedSkinId;

    protected override void Start()
    {
        if (_isChallenge01Active != null && _isChallenge01Active.Value) _skinController.ForceSkinUse(_forcedSkinId);
    }
}
