/*
 * Turns the captain's input into movement and carries out his final jump. Frame reads the axes and
 * the interact button and leaves the direction in _input through Steer; Step makes the body's
 * velocity from it. Init has to hand over the player and UnpauseCharacter has to be called before
 * input counts, since Wake pauses him. Jump shuts off both Frame and Step and leaves his position
 * to the Jumping routine.
 */
using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>Steers the captain by the player's input. He begins paused; being stopped and jumping are final.</summary>
public sealed partial class PlayerController : Component
{
    /// <summary>Input up to this is no running yet.</summary>
    const float AtRest = 0.1f;

    /// <summary>Metres before the hatch at which the jump ends.</summary>
    const float JumpShortfall = 0.6f;

    public ActorBrain Actor;

    /// <summary>What the cameras follow.</summary>
    public SceneObject CameraTarget;

    /// <summary>No input is read. What was read last goes on moving him.</summary>
    [NotSaved] public bool _pause;

    [NotSaved] public bool isNearRescuePod;
    public float JumpDelay, JumpTweenDuration;

    [Data] CharacterAnimationController _animationController;

    InputPlayer? _player;
    ScavengeManager _manager;
    HandsController _hands;
    Body _body;
    Vector2 _input;
    bool _movementPaused, _stopped, _jumped;

    /// <summary>A press while he was catching something. It counts as soon as he has it.</summary>
    bool _pressedMeanwhile;

    /// <summary>The one that woke last.</summary>
    public static PlayerController? Instance { get; private set; }

    public bool HasEverMoved { get; set; }

    public void Init(InputPlayer player, ScavengeManager manager, HandsController hands)
    {
        (_player, _manager, _hands) = (player, manager, hands);
        Actor.Player = player;
        hands.Init(manager, Actor);
    }

    public void PauseCharacter() => _pause = true;

    public void UnpauseCharacter() => _pause = false;

    public void StopMovement()
    {
        _stopped = true;
        Steer(Vector2.Zero);
    }

    public void Jump(Vector3 entrancePosition)
    {
        if (_jumped) return;
        _animationController.Jump();
        Actor.PlaySound(Actor.PlayerSounds.JumpToShuttle);
        _jumped = _movementPaused = true;
        _body.Velocity = Vector3.Zero;
        // Kinematic, so that gravity and collisions do not pull him off the path that Jumping
        // writes straight into Position.
        _body.Kinematic = true;
        Run(Jumping(entrancePosition - Vector3.UnitZ * JumpShortfall));
    }

    protected override void Wake()
    {
        Instance = this;
        _body = Object.Get<Body>()!;
        _pause = true;
    }

    protected override void Frame()
    {
        if (_jumped) return;
        if (PauseMenuControl.TakesInput || Clock.Scale == 0)
        {
            // Step goes on using _input, so it is zeroed here or he would run on. This stands
            // before the pause check and therefore halts a paused captain too.
            Steer(Vector2.Zero);
            return;
        }
        // The hold ends in the first frame without a catch, even while _pause is set, because this
        // precedes that check.
        if (!_animationController.DoingCatch) _movementPaused = false;
        if (_pause || _stopped || _player is null) return;
        bool pressed = _player.Down(InputMapConsts.Action.INTERACT);
        if (_movementPaused)
        {
            // On the mat a second press may mean to leave, which nobody does by accident.
            _pressedMeanwhile |= pressed && !isNearRescuePod;
            return;
        }

        Vector2 input = new(_player.Axis(InputMapConsts.Action.MOVEHORIZONTAL), _player.Axis(InputMapConsts.Action.MOVEVERTICAL));
        // Both axes at full give (1, 1), squared length 2, which becomes about (0.71, 0.71), so
        // diagonals are no faster. A half-pushed (0.5, 0) stays as it is and moves him slower.
        Steer(input.LengthSquared() > 1 ? Vector2.Normalize(input) : input);
        if (MathF.Abs(_input.X) > AtRest || MathF.Abs(_input.Y) > AtRest)
        {
            HasEverMoved = true;
            Actor.PlaySound(Actor.PlayerSounds.Running);
        }
        if (!pressed && !_pressedMeanwhile) return;
        // Cleared before acting, so that one remembered press acts once.
        _pressedMeanwhile = false;
        Interact();
    }

    protected override void Step()
    {
        if (_jumped) return;
        var along = _movementPaused || _stopped ? Vector2.Zero : PastEdges(_input) * Actor.Speed;
        // The input's Y runs along world Z. The body keeps its own vertical velocity, so falling
        // is not cancelled.
        _body.Velocity = new(along.X, _body.Velocity.Y, along.Y);
    }

    protected override void TearDown()
    {
        // A captain that woke later may have taken the place already, and the older one must not
        // clear it.
        if (ReferenceEquals(Instance, this)) Instance = null;
    }

    protected override void Check(Report report)
    {
        if (Object.Get<Body>() == null) report.Fault("A captain needs a Body on the same object.");
        foreach (string attribute in (string[])[ActorBrain.Wits, ActorBrain.Strength, ActorBrain.Agility])
            if (Actor.Character == null || Actor.Character.StaticData.GetAttributeById(attribute) is null)
                report.Fault($"A captain needs a character with the attribute \"{attribute}\".", nameof(Actor));
    }

    void Steer(Vector2 input)
    {
        _input = input;
        _animationController.SetInput(input.Y, input.X);
    }

    IEnumerator<Wait> Jumping(Vector3 target)
    {
        yield return Wait.Seconds(JumpDelay);
        var start = Position;
        // Without a duration the share starts at 1, which skips the loop and its division by zero,
        // and he lands at once. Otherwise the curve eases both ends: a share of 0.25 gives about
        // 0.16 of the way, 0.5 gives half.
        for (float share = JumpTweenDuration > 0 ? 0 : 1; share < 1;)
        {
            share = Math.Min(share + Clock.Step / JumpTweenDuration, 1);
            Position = Vector3.Lerp(start, target, share * share * (3 - 2 * share));
            yield return Wait.Frame;
        }
        Position = target;
    }

    [AtStart]
    static void Begin() => Instance = null;
}
