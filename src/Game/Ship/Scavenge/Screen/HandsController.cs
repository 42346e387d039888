namespace Ostrel.Tolvane.Scavenge;

/// <summary>The captain's hands and their slots on the screen. A thing takes as many slots in a row as it weighs.</summary>
public sealed class HandsController : Component
{
    [Data] HandUI[] _hands = [];

    /// <summary>Of the slots that a heavy thing takes after its first.</summary>
    [Data] Color _followUpColor = Color.White.WithAlpha(120 / 255f);

    Sprite? _emptyHand;
    int _usable, _nextFree;

    public int AvailableHands => _usable - _nextFree;
    public bool AreHandsFull => _nextFree >= _usable;
    public bool IsHoldingSomething => _nextFree > 0;

    public void Init(ScavengeManager manager, ActorBrain actor)
    {
        _usable = Math.Min(actor.HandsCount, _hands.Length);
        _emptyHand = actor.handSprite;
        foreach (var hand in _hands[.._usable]) hand.Init(manager.GetPerWeightDelay(), manager.GetPickUpDelay());
        foreach (var hand in _hands[_usable..]) hand.Object.Active = false;
        ClearHands();
    }

    /// <summary>The slots come one after the other.</summary>
    public void Show()
    {
        Object.Active = true;
        for (int i = 0; i < _usable; i++) _hands[i].Show(i);
    }

    public void Hide()
    {
        foreach (var hand in _hands) hand.Hide();
    }

    public void SetHands(ScavangeItemData kind)
    {
        if (kind.Weight > AvailableHands) return;
        for (int i = 0; i < kind.Weight; i++) _hands[_nextFree++].SetHands(kind, i, i == 0 ? Color.White : _followUpColor);
    }

    public void NotEnoughHands()
    {
        for (int i = 0; i < _usable; i++) _hands[i].NotEnoughHands();
    }

    public void NoItemAvailable()
    {
        for (int i = 0; i < _usable; i++) _hands[i].NoItemAvailable();
    }

    public void AbouToClearHands()
    {
        foreach (var hand in _hands) hand.AboutToClearHands(_emptyHand);
    }

    public void ClearHands()
    {
        _nextFree = 0;
        foreach (var hand in _hands) hand.ClearHands(_emptyHand);
    }

    protected override void Wake() => Hide();
}
