/*
 * Each frame turns the latest input into a state, a side and the animator's parameters. SetInput
 * only stores the axes, and setting Catch only asks; Frame acts on both. A running catch holds
 * back everything else until the animator has left its catch states, and a jump ends the updates
 * altogether.
 */
namespace Ostrel.Tolvane.Scavenge;

public enum CharacterState { IDLE = 0, RUN = 1, CATCH = 2 }

public enum CharacterStateSide { Front = 0, Side = 1, Back = 2 }

/// <summary>Turns the captain's input into the parameters of the animator on its object. His pictures from the side face left.</summary>
public sealed class CharacterAnimationController : Component
{
    /// <summary>Sideways input up to this does not turn him round.</summary>
    const float TurnsFrom = 0.01f;

    /// <summary>
    /// These must match the animator's parameters letter for letter; Check reports on them together
    /// with the catch states.
    /// </summary>
    const string Front = "Front", Side = "Side", Back = "Back", CatchTrigger = "Catch", JumpTrigger = "Jump", Speed = "Speed";

    static readonly string[] CatchStates = ["pelgar_catch_front", "pelgar_catch_side", "pelgar_catch_back"];

    /// <summary>A catch is asked for.</summary>
    [NotSaved] public bool Catch;

    Animator _animator;
    SpriteRenderer _renderer;
    float _horizontal, _vertical;
    bool _jumping;

    public CharacterState State { get; private set; }
    public CharacterStateSide StateSide { get; private set; }

    /// <summary>From the frame in which a catch is triggered until its state is left.</summary>
    public bool DoingCatch { get; private set; }

    public void SetInput(float vertical, float horizontal) => (_vertical, _horizontal) = (vertical, horizontal);

    /// <summary>Nothing follows the jump.</summary>
    public void Jump()
    {
        _jumping = true;
        _animator.Trigger(JumpTrigger);
    }

    protected override void Wake() => (_animator, _renderer) = (Object.Get<Animator>()!, Object.Get<SpriteRenderer>()!);

    protected override void Frame()
    {
        // Nothing in this class clears the flag, so State, StateSide and the animator's Speed keep
        // their last values after a jump.
        if (_jumping) return;
        if (DoingCatch)
        {
            // The state's name is first read in the frame after the trigger. Returning here leaves
            // Catch untouched, so a catch asked for meanwhile waits for its turn.
            DoingCatch = CatchStates.Contains(_animator.StateName);
            return;
        }
        float speed = Math.Max(MathF.Abs(_horizontal), MathF.Abs(_vertical));
        // A catch wins over running: with Catch set and a speed of 0.8 the state is CATCH, though
        // the side and Speed are still updated from the input.
        State = Catch ? CharacterState.CATCH : speed > 0 ? CharacterState.RUN : CharacterState.IDLE;
        if (StateSide == CharacterStateSide.Side && MathF.Abs(_horizontal) > TurnsFrom) _renderer.MirrorX = _horizontal > 0;
        // Without input no side is chosen, so he goes on facing the way he last went.
        if (speed > 0) ChooseSide();
        if (State == CharacterState.CATCH)
        {
            (Catch, DoingCatch) = (false, true);
            _animator.Trigger(CatchTrigger);
        }
        _animator.Set(Speed, speed);
    }

    protected override void Check(Report report)
    {
        var animator = Object.Get<Animator>();
        if (animator == null || Object.Get<SpriteRenderer>() == null) report.Fault("It needs an Animator and a SpriteRenderer beside it.");
        report.Needs(animator, "type", [Front, Side, Back, CatchTrigger, JumpTrigger, Speed], CatchStates);
    }

    void ChooseSide()
    {
        // Sideways must be strictly stronger. Horizontal -0.7 with vertical 0.2 gives Side; 0.5
        // with -0.5 is a tie and falls through to Front. Exactly one of the three flags below ends
        // up true.
        StateSide = MathF.Abs(_horizontal) > MathF.Abs(_vertical) ? CharacterStateSide.Side
            : _vertical > 0 ? CharacterStateSide.Back
            : CharacterStateSide.Front;
        _animator.Set(Front, StateSide == CharacterStateSide.Front);
        _animator.Set(Side, StateSide == CharacterStateSide.Side);
        _animator.Set(Back, StateSide == CharacterStateSide.Back);
    }
}
