namespace Ostrel.MurrelKovrel.Menu;

/// <summary>One pair of eyes, which takes a short or a long look; a tired one while a run is saved.</summary>
public sealed class CreditsEyesController : Component
{
    const string LONG_STARE_TRIGGER_NAME = "LongLook", LONG_STARE_TRIGGER_POSTAPO_NAME = "LongLookPostApo";
    const string SHORT_STARE_TRIGGER_NAME = "ShortLook", SHORT_STARE_TRIGGER_POSTAPO_NAME = "ShortLookPostApo";

    /// <summary>It may be asked to look again. The clips clear this while they show the eyes.</summary>
    public bool IsFree = true;

    [Data] Animator _animator;
    [Data] Box _rectTransform;
    [Data] GlobalBoolVariable? _isContinueAvailable;
    [Data] CreditsEyeGroup _parentGroup;
    [Data] EEyesType _eyesType;

    /// <summary>How likely a long look is.</summary>
    [Data] float _chanceForLongStare = 0.5f;

    public Box RectTransform => _rectTransform;
    public CreditsEyeGroup ParentGroup => _parentGroup;

    public void ShowAnimation()
    {
        if (_isContinueAvailable == null) return;
        bool isLong = Dice.Looks.Float(0, 1) < _chanceForLongStare;
        _animator.Trigger(_isContinueAvailable.Value
            ? isLong ? LONG_STARE_TRIGGER_POSTAPO_NAME : SHORT_STARE_TRIGGER_POSTAPO_NAME
            : isLong ? LONG_STARE_TRIGGER_NAME : SHORT_STARE_TRIGGER_NAME);
    }
}
