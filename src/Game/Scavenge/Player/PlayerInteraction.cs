using Ostrel.MurrelKovrel.Menu;
using Ostrel.Kovrel.Scavenge;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The player's hands: outlines the nearest thing in sight, grabs it, and drops everything down the hatch. The figure's clips call the
/// operations that begin with "On".
/// </summary>
public sealed partial class PlayerInteraction : Component, ITriggerEnter, ITriggerExit
{
    public const int PLAYER_INDEX = 0;

    /// <summary>Where on the figure a thing has to be able to see it.</summary>
    const float ChestHeight = 1;

    /// <summary>Metres outside the ring.</summary>
    const float AlmostInRing = 1;

    /// <summary>Metres by which a thing ahead of him may be out of reach, for one step, and metres within which he walks up to one.</summary>
    const float OneStep = 0.8f, InSight = 5;

    /// <summary>Metres within which a thing lies between his shoes, to the side and in height.</summary>
    const float AtFeet = 0.35f, AboveFeet = 0.45f;

    /// <summary>Metres from which he sees what he mistakes for a thing.</summary>
    const float Mistaking = 1.6f;

    static readonly ParameterId Grabbing = ThirdPersonController.GRABBING_ANIM_PARAM, Dropping = ThirdPersonController.DROPPING_ANIM_PARAM;

    /// <summary>Degrees to either side within which a thing or the hatch counts as ahead.</summary>
    [Data] float _maxAngle = 45;
    [Data] SceneObject? _grabEffectTemplate;

    /// <summary>Gives the height of the effect when a person is grabbed.</summary>
    [Data] SceneObject? _grabEffectSource;
    [Data] float _interactionDelay = 1, _showGrabLimitDelay = 1, _targetUpdateTime = 0.05f;

    /// <summary>The player's own layer, and those that hide things.</summary>
    [Data] Layers _layerMask;
    [Data] Color _highlightColor = Color.White, _targetHighlightColor = new(1, 0, 0), _targetHighlightColorInventoryFull = new(1, 0, 0);
    [Data, SoundEvent] string _nopeMaleSoundName = "", _nopeFemaleSoundName = "", _missSoundName = "event:/Interface/Refuse";
    [Data, SoundEvent] string _scavengeGrabSoundName = "", _scavengeDropSoundName = "", _stepSoundName = "";
    [Data] ThirdPersonController _thirdPersonController;

    bool _isNearShelter, _canGrab, _canDrop, _showGrabLimit;
    readonly List<ScavengeItemController> _held = [];
    ScavengeItemController? _itemToGrab, _currentTarget;

    /// <summary>What a press was answered last, and its words where they change.</summary>
    (ScavengeTextController? Remark, string Words) _answer = (null, "");

    /// <summary>For an answer that a turn makes wrong.</summary>
    Func<bool>? _isAnswerSo;

    /// <summary>The key went down on the run with nothing in reach, and has had no answer yet.</summary>
    bool _isReaching;
    double _nextInteractionTime, _nextShowGrabLimitTime;
    InputPlayer _player;
    Animator _anim;
    GameFlow _gameFlow;
    Shelter _shelter;

    public Color HighlightColor => _highlightColor;
    public Color TargetHighlightColor => _targetHighlightColor;
    public Color TargetHighlightColorInventoryFull => _targetHighlightColorInventoryFull;

    /// <summary>What a grab would take now.</summary>
    public ScavengeItemController? CurrentTarget => _currentTarget;

    /// <summary>What is in the hands, in the order in which it was grabbed. In the house it is switched off.</summary>
    public IReadOnlyList<ScavengeItemController> Held => _held;

    static GameSessionData Session => GameSessionData.Instance!;

    /// <param name="showGrabLimit">Whether full hands, and a grab at nothing, are remarked on.</param>
    public void EnableInteraction(bool grab, bool drop, bool showGrabLimit)
    {
        (_canGrab, _canDrop, _showGrabLimit) = (grab, drop, showGrabLimit);
        Outline();
    }

    public bool IsPlayerNearShelter() => _isNearShelter;

    public void DelayShowGrabLimit() => _nextShowGrabLimitTime = Clock.Time + _showGrabLimitDelay;

    public void OnStep() => AudioManager.PlaySound(_stepSoundName, 1, 1, 0);

    public void OnGrabTouchdown()
    {
        if (_itemToGrab == null || !_itemToGrab.Object.Active) return;
        AudioManager.PlaySound(_scavengeGrabSoundName, 1, 1, 0);
        var place = _itemToGrab.Position;
        if (_itemToGrab.IsCharacter && _grabEffectSource != null) place.Y = _grabEffectSource.Position.Y;
        if (_grabEffectTemplate != null)
            Copy(_grabEffectTemplate, place, Quaternion.Identity, Camera.Main != null ? Camera.Main.Object : null);
        _itemToGrab.Object.Active = false;
    }

    public void OnGrabFinished()
    {
        _anim.Set(Grabbing, false);
        _itemToGrab = null;
    }

    public void OnDropFinished()
    {
        _anim.Set(Dropping, false);
        _shelter.DropIntoShelter(_scavengeDropSoundName);
    }

    public void TriggerEnter(Collider other) => NoteShelter(other, true);

    public void TriggerExit(Collider other) => NoteShelter(other, false);

    protected override void Wake()
    {
        _player = Input.Player(PLAYER_INDEX);
        _anim = Object.Get<Animator>()!;
    }

    protected override void Start()
    {
        _gameFlow = GlobalTools.GetController<GameFlow>()!;
        _shelter = GlobalTools.GetShelter()!;
        Run(Targeting());
    }

    protected override void Frame()
    {
        if (_isAnswerSo?.Invoke() == false) TakeBackAnswer();
        if (PauseMenuControl.TakesInput || !IsFree) return;
        // Whoever holds the key down on the run asks for nothing until he is there, stops or lets go.
        bool isDue = _isReaching && !IsReaching;
        if (!isDue && !_player.DownOrRepeats(InputMapConsts.Action.INTERACT)) return;
        bool isPress = _isReaching || _player.Down(InputMapConsts.Action.INTERACT);
        _isReaching = false;
        if (IsAtHatchWithLoad)
        {
            if (IsFacingHatch) Drop();
            else Refuse(TurnTo(_shelter.Object, _gameFlow.TurnToHole));
        }
        else if (_canGrab) GrabItem(isPress);
        else if (_gameFlow.PreGame && !Session.Setup!.IsTutorialGame()) Refuse(_gameFlow.BeforeSirenText);
    }

    bool IsReaching => _player.Held(InputMapConsts.Action.INTERACT) && _thirdPersonController.Way != default;

    void NoteShelter(Collider zone, bool near)
    {
        // The end move carries the figure off; where it stood when the watch ran out is what counts.
        if (_isEnding || _shelter == null || zone.Object.Parent != _shelter.Object) return;
        _isNearShelter = near;
        _gameFlow.ReportNearShelter(near);
    }

    IEnumerator<Wait> Targeting()
    {
        var pause = Wait.Seconds(_targetUpdateTime);
        while (true)
        {
            Aim(FindClosestItemInSight());
            yield return pause;
        }
    }

    void Aim(ScavengeItemController? target)
    {
        _currentTarget = target;
        Outline();
    }

    ScavengeItemController? FindClosestItemInSight()
    {
        ScavengeItemController? best = null;
        float least = float.PositiveInfinity;
        var items = ScavengeItemManager.Instance!.ScavengeItems;
        for (int i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (item == null) continue;
            float distance = Flat(item.Position - Position).Length();
            if (distance < least && CanReach(item)) (best, least) = (item, distance);
        }
        return best;
    }

    /// <summary>Whether it lies ahead, in reach and in sight. What the hands may do does not count.</summary>
    public bool CanReach(ScavengeItemController item) => item.CanBePickedUp && item.RaycastTarget != null
        && Flat(item.Position - Position).Length() <= item.MaxReachDistance && GetAngleTo(item.Position) < _maxAngle
        && IsSeenFrom(item.RaycastTarget.Position);

    bool IsSeenFrom(Vector3 point) =>
        Physics.Line(point, Position + Vector3.UnitY * ChestHeight, _layerMask, out var hit) && hit.Collider.Object == Object;

    /// <summary>Whether something stands between. A thing between his shoes is neither hidden nor in sight.</summary>
    bool IsHiddenFrom(Vector3 point) =>
        Physics.Line(point, Position + Vector3.UnitY * ChestHeight, _layerMask, out var hit) && hit.Collider.Object != Object;

    /// <summary>Degrees from straight ahead, in the ground plane.</summary>
    float GetAngleTo(Vector3 point)
    {
        Vector2 ahead = Flat(Object.Forward), way = Flat(point - Position);
        return float.RadiansToDegrees(Math.Abs(MathF.Atan2(ahead.X * way.Y - ahead.Y * way.X, Vector2.Dot(ahead, way))));
    }

    static Vector2 Flat(Vector3 way) => new(way.X, way.Z);

    void Drop()
    {
        _nextInteractionTime = Clock.Time + _interactionDelay;
        _thirdPersonController.StopMovement();
        _anim.Set(Dropping, true);
        _gameFlow.SurvivalTransferManager.TransferHeldItems();
        _gameFlow.HandsController.Clear();
        _held.Clear();
        if (Session.Setup!.GameType == EGameType.CHALLENGE_SCAVENGE && _gameFlow.IsChallengeConditionAchieved()) _gameFlow.Terminate();
    }

    /// <param name="isPress">Has an answer also when there is nothing. The repetitions of a key that is held down have none.</param>
    void GrabItem(bool isPress)
    {
        // The outline is a little older than the press. What has it is taken, though something else may have come nearer since.
        var target = _currentTarget != null && CanReach(_currentTarget) ? _currentTarget : FindClosestItemInSight();
        if (target == null)
        {
            _isReaching = isPress && IsReaching;
            if (isPress && !_isReaching) FindNothing();
            return;
        }
        _thirdPersonController.StopAt(target.Position);
        if (!_gameFlow.HandsController.AddItem(target.ScavengeItem))
        {
            if (_showGrabLimit) Refuse(_gameFlow.NoRoomFor(target.ScavengeItem));
            return;
        }
        _anim.Set(Grabbing, true);
        Aim(null);
        _itemToGrab = target;
        _nextInteractionTime = Clock.Time + _interactionDelay;
        target.ScavengeItem.AddHeldItem(1);
        _held.Add(target);
        _gameFlow.ReportCollectedItem(target);
        _gameFlow.ChallengeItemsController.DisableScavengeItem(target.ScavengeItem);
        ScavengeItemManager.Instance!.UnregisterController(target);
    }

    /// <summary>
    /// Answers for what he has most likely meant. That is what he faces most, be it a thing, the hatch or what looks like a thing, of all
    /// that one step or one turn would do for. What needs more than that, or more hands than are free, comes behind it.
    /// </summary>
    void FindNothing()
    {
        Func<Answer>? answer = null;
        float least = float.PositiveInfinity;

        // Where things have no outline they are to be found, and no answer leads to one.
        foreach (var item in HighlightColor.A > 0 ? ScavengeItemManager.Instance!.ScavengeItems : [])
        {
            if (item == null || !item.CanBePickedUp || item.RaycastTarget == null) continue;
            float away = Flat(item.Position - Position).Length() - item.MaxReachDistance;
            bool isAhead = GetAngleTo(item.Position) < _maxAngle, isNear = away <= (isAhead ? OneStep : 0);
            if (!isNear && !(isAhead && away + item.MaxReachDistance < InSight) || IsHiddenFrom(item.RaycastTarget.Position)) continue;
            Consider(item.Position, isNear && _gameFlow.HandsController.WillItemFit(item.ScavengeItem), () => HowToReach(item));
        }
        if (_canDrop && !_gameFlow.HandsController.AreHandsEmpty() && _shelter.WayToRing(Position) < AlmostInRing)
            Consider(_shelter.Position, IsFacingHatch, () => new(_gameFlow.IntoRingText));
        if (_showGrabLimit)
            foreach (var one in Find.All<Mistakable>())
                if (Flat(one.Position - Position).Length() < Mistaking && GetAngleTo(one.Position) < _maxAngle && !IsHiddenFrom(one.Position))
                    Consider(one.Position, true, () => new(_gameFlow.Mistaken(one)));

        if (answer != null) Refuse(answer());
        else if (_showGrabLimit)
        {
            TakeBackAnswer();
            _gameFlow.HandsController.Shake();
            AudioManager.PlaySound(_missSoundName, 1, 1, 0);
        }

        void Consider(Vector3 place, bool isEasy, Func<Answer> says)
        {
            float angle = GetAngleTo(place) + (isEasy ? 0 : 180);
            if (angle < least) (answer, least) = (says, angle);
        }
    }

    /// <summary>What keeps him from it, and so what to do first.</summary>
    Answer HowToReach(ScavengeItemController thing)
    {
        if (!_gameFlow.HandsController.WillItemFit(thing.ScavengeItem)) return new(_gameFlow.NoRoomFor(thing.ScavengeItem));
        var way = thing.Position - Position;
        float away = Flat(way).Length() - thing.MaxReachDistance;
        if (away > 0)
            return new(_thirdPersonController.IsBarred(way) ? _gameFlow.GoRoundText : away > OneStep ? _gameFlow.FartherText : _gameFlow.CloserText);
        return Flat(way).Length() < AtFeet && way.Y < AboveFeet ? new(_gameFlow.AtFeetText) : TurnTo(thing.Object, _gameFlow.TurnToThing);
    }

    /// <param name="says">With true, to the right.</param>
    Answer TurnTo(SceneObject goal, Func<bool, ScavengeTextController> says)
    {
        bool isRight = IsRight();
        return new(says(isRight), () => goal != null && GetAngleTo(goal.Position) >= _maxAngle && IsRight() == isRight);

        bool IsRight() => Vector3.Dot(Object.Right, goal.Position - Position) > 0;
    }

    void Refuse(Answer answer)
    {
        Refuse(answer.Remark);
        _isAnswerSo = answer.IsSo;
    }

    /// <summary>The same answer comes again only after a while. Another one takes its place at once.</summary>
    void Refuse(ScavengeTextController? remark)
    {
        var answer = (remark, remark != null ? remark.Words : "");
        if (Clock.Time < _nextShowGrabLimitTime && answer == _answer) return;
        if (remark != _answer.Remark) TakeBackAnswer();
        (_answer, _isAnswerSo) = (answer, null);
        if (remark != null) remark.ShowText();
        AudioManager.PlaySound(Session.Character == ECharacter.DAD ? _nopeMaleSoundName : _nopeFemaleSoundName, 1, 1, 0);
        DelayShowGrabLimit();
    }

    /// <summary>Another slip is about to say what helps.</summary>
    public void GiveWayTo(ScavengeTextController remark)
    {
        if (remark != _answer.Remark) TakeBackAnswer();
    }

    void TakeBackAnswer()
    {
        if (_answer.Remark != null) _answer.Remark.HideText();
        (_answer, _isAnswerSo) = ((null, ""), null);
    }

    /// <param name="IsSo">Once it no longer is, the remark goes. Without one it stays as long as it can be read.</param>
    readonly record struct Answer(ScavengeTextController Remark, Func<bool>? IsSo = null);
}
