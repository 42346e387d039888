namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The hands on the screen. They fill from the left, a thing takes as many as it weighs, and all are emptied at once.</summary>
public sealed class HandsController : Component
{
    /// <summary>How soon the slip comes that says that the hands are full, in seconds.</summary>
    public const float TO_THE_SHELTER_TEXT_DELAY = 0.5f;
    public const string SHOW_ITEM_PARAM_NAME = "Show_Item", SHOW_HAND_PARAM_NAME = "Show_Hand";

    /// <summary>Seconds.</summary>
    const float MissingFade = 0.12f;

    static readonly ParameterId Refusal = "Refuse";

    static readonly Color WHITE_COLOR = Color.White, SEMI_TRANSPARENT_COLOR = Color.White.WithAlpha(0.5f);

    [Data(Required = true)] Image[] _itemImages = [];

    /// <summary>One on each hand, which marks it as one that would have to be free.</summary>
    [Data] Image[] _missingImages = [];
    [Data(Required = true)] Animator[] _handsAnimators = [];
    [Data] ScavengeTextController _toTheShelterText;

    int _currentIndex;

    public ScavengeItem? LastScavengeItemAdded { get; private set; }
    public int Slots => _itemImages.Length;
    public int FreeSlots => Slots - _currentIndex;

    public bool WillItemFit(ScavengeItem item) => item.Weight <= FreeSlots;

    public bool AreHandsEmpty() => _currentIndex == 0;

    /// <summary>False when it does not fit.</summary>
    public bool AddItem(ScavengeItem item)
    {
        if (!WillItemFit(item)) return false;
        for (int i = 0; i < item.Weight; i++, _currentIndex++)
        {
            _itemImages[_currentIndex].Sprite = item.Icon;
            _itemImages[_currentIndex].Color = i == 0 ? WHITE_COLOR : SEMI_TRANSPARENT_COLOR;
            _handsAnimators[_currentIndex].Trigger(SHOW_ITEM_PARAM_NAME);
        }
        LastScavengeItemAdded = item;
        if (FreeSlots == 0) _toTheShelterText.ShowTextDelayed(TO_THE_SHELTER_TEXT_DELAY);
        return true;
    }

    public void Clear()
    {
        for (int i = 0; i < _currentIndex; i++) _handsAnimators[i].Trigger(SHOW_HAND_PARAM_NAME);
        _currentIndex = 0;
    }

    /// <summary>Marks as many full hands as would have to be free for it; for what fits, and for nothing, none.</summary>
    public void ShowMissing(ScavengeItem? wanted)
    {
        int missing = wanted == null ? 0 : wanted.Weight - FreeSlots;
        foreach (var (i, mark) in _missingImages.Index())
        {
            Tween.Stop(mark.Object);
            Tween.Value(mark.Object, mark.Alpha, i < _currentIndex && i >= _currentIndex - missing ? 1 : 0, MissingFade,
                alpha => mark.Alpha = alpha);
        }
    }

    /// <summary>There is nothing to grab.</summary>
    public void Shake()
    {
        foreach (var hand in _handsAnimators) hand.Trigger(Refusal);
    }

    public void HideHands()
    {
        // A mark that is fading would get its alpha back.
        foreach (var mark in _missingImages) Tween.Stop(mark.Object);
        GUIHelper.HideImages(Object);
    }

    protected override void Check(Report report)
    {
        if (_handsAnimators.Length != Slots) report.Fault("Each hand has one image and one animator.", nameof(_handsAnimators));
    }
}
