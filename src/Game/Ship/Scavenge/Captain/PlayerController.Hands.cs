namespace Ostrel.Tolvane.Scavenge;

// Reaching for things, grabbing them and dropping them at the hatch. What is grabbed belongs to the game from that moment on.
public sealed partial class PlayerController
{
    /// <summary>Seats in the lifeboat.</summary>
    public const int MAX_CREW_SIZE = 4;

    /// <summary>What <see cref="TryCollect"/> answers.</summary>
    public const int COLLECTED = 0, NO_ITEM = 1, NOT_ENOUGH_HANDS = 2, NO_CREW_SPACE = 3;

    /// <summary>The latest is the target.</summary>
    readonly List<ItemSpawnPoint> _inReach = [];

    bool _dropping;

    public GenericEvent<ScavangeItemData, ItemSpawnPoint> OnPickUp { get; } = new();

    /// <summary>A drop begins, with something in the hands.</summary>
    public GenericEvent OnAirlockDrop { get; } = new();

    /// <summary>What a grab would try to take now.</summary>
    public ItemSpawnPoint? Target
    {
        get
        {
            _inReach.RemoveAll(point => point == null || !point.IsItemAvailable);
            return _inReach.Count > 0 ? _inReach[^1] : null;
        }
    }

    /// <summary>A press now throws what he holds into the lifeboat, and grabs nothing that lies there.</summary>
    public bool WouldThrow => WouldClearHand && _hands.IsHoldingSomething;

    /// <summary>A press now is for the lifeboat, and not for what lies there.</summary>
    bool WouldClearHand => isNearRescuePod && _manager.ScavengeState is ScavengeState.Hunt or ScavengeState.Tutorial
        && (Target == null || _hands.AreHandsFull);

    public static bool CheckIfCrewSpaceAvailable(IItem item) =>
        item is not ScavengeCharacterItem member || member.characterList.GetCharacterCount() < MAX_CREW_SIZE;

    public void AddSpawnPointInRange(ItemSpawnPoint? point)
    {
        if (point == null || !point.IsItemAvailable) return;
        if (Target is var earlier && earlier != null) earlier.DeHighLight();
        _inReach.Remove(point);
        _inReach.Add(point);
        HighlightTarget();
    }

    public void RemoveSpawnPointFromRange(ItemSpawnPoint? point)
    {
        if (point == null) return;
        point.DeHighLight();
        _inReach.Remove(point);
        HighlightTarget();
    }

    public int TryCollect()
    {
        Actor.SendEvent(ActorEvents.PickUpTry);
        var point = Target;
        if (point == null)
        {
            FindNothing();
            return NO_ITEM;
        }
        var kind = point.Item!.ScavengeItemData;
        if (_hands.AvailableHands < kind.Weight)
        {
            Actor.PlaySound(Actor.PlayerSounds.Nope);
            Actor.SendEvent(ActorEvents.PickUpFail_NotEnoughHands);
            point.Item.SendEvent(ScavengeItemEvents.PickUpFail_NotEnoughHands);
            _hands.NotEnoughHands();
            return NOT_ENOUGH_HANDS;
        }
        if (!CheckIfCrewSpaceAvailable(kind.survivalItemRef))
        {
            Actor.SendEvent(ActorEvents.Crew_NoSpaceLeft);
            Actor.PlaySound(Actor.PlayerSounds.Nope);
            return NO_CREW_SPACE;
        }
        Collect(kind, point);
        return COLLECTED;
    }

    /// <summary>Drops what is held. With nothing to drop he jumps, if it is time for that.</summary>
    public void ClearHand()
    {
        if (!_dropping && _hands.IsHoldingSomething)
        {
            Actor.PlaySound(Actor.PlayerSounds.DropToShuttle);
            _dropping = _movementPaused = _animationController.Catch = true;
            Run(Dropping());
        }
        else if (_manager.CanActiveJump()) _manager.SkipToOutro();
        else FindNothing();
    }

    /// <summary>Empties the hands without a drop.</summary>
    public void ClearHandForced()
    {
        _hands.ClearHands();
        HighlightTarget();
    }

    public void RescuePodEnter()
    {
        isNearRescuePod = true;
        Actor.SendEvent(ActorEvents.RescurePodEntrance_ZoneEnter);
    }

    public void RescuePodExit()
    {
        isNearRescuePod = false;
        Actor.SendEvent(ActorEvents.RescurePodEntrance_ZoneExit);
    }

    void Interact()
    {
        if (WouldClearHand) ClearHand();
        else if (Target == null) FindNothing();
        else TryCollect();
    }

    void Collect(ScavangeItemData kind, ItemSpawnPoint point)
    {
        _movementPaused = _animationController.Catch = true;
        _hands.SetHands(kind);
        point.Collect(_manager.GetPickUpDelay());
        Actor.SendEvent(ActorEvents.PickUpSuccess);
        OnPickUp.Invoke(kind, point);
        if (!_hands.AreHandsFull) return;
        Actor.PlaySound(Actor.PlayerSounds.FullInventory);
        Actor.SendEvent(ActorEvents.HandFull);
    }

    void FindNothing()
    {
        Actor.SendEvent(ActorEvents.PickUpFail_NoItemAvailable);
        _hands.NoItemAvailable();
        if (ShipGenerator.I != null && ShipGenerator.I.SpawnPoints.Any(point => point.IsWithheld)) Actor.SendEvent(ActorEvents.PickUpFail_NotYet);
    }

    void HighlightTarget()
    {
        if (Target is var point && point != null)
            point.HighLight(_hands.AvailableHands, CheckIfCrewSpaceAvailable(point.Item!.ScavengeItemData.survivalItemRef));
    }

    IEnumerator<Wait> Dropping()
    {
        OnAirlockDrop.Invoke();
        Actor.SendEvent(ActorEvents.AboutToDropItemsToPod);
        _manager.TellEntrance(RescurePodEntranceEvents.AboutToClearHands);
        _hands.AbouToClearHands();
        yield return _manager.GetDropDelay();
        Actor.SendEvent(ActorEvents.DropItemsToPod);
        _manager.TellEntrance(RescurePodEntranceEvents.ClearHands);
        ClearHandForced();
        _dropping = false;
    }
}
