using Ostrel.MurrelKovrel.Menu;
using static Ostrel.MurrelKovrel.InputMapConsts.Action;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Turns and pushes the player's body in each fixed step, within speeds that are lower before the siren. Forward is the figure's z,
/// called vertical; sideways is its x, called horizontal.
/// </summary>
public sealed partial class ThirdPersonController : Component
{
    public const int PLAYER_INDEX = 0;
    public const string RUNNING_ANIM_PARAM = "running", GRABBING_ANIM_PARAM = "grabbing", DROPPING_ANIM_PARAM = "dropping";

    /// <summary>Optional: the speed as a share of the forward maximum, for the rate of the running clip.</summary>
    public const string PACE_ANIM_PARAM = "pace";
    public const float SMALL_INPUT_THRESHOLD = 0.25f;

    static readonly ParameterId Running = RUNNING_ANIM_PARAM, Grabbing = GRABBING_ANIM_PARAM, Dropping = DROPPING_ANIM_PARAM,
        Pace = PACE_ANIM_PARAM;

    [Data] Body? _rigidbody;
    [Data] SceneObject _thirdPersonCameraTemplate, _cameraLookAt;

    /// <summary>Degrees for a full input: in each step on keys alone, in each second otherwise.</summary>
    [Data] float _rotationSpeed;
    [Data] float _maxForwardVelocity, _maxBackwardVelocity, _maxStrafeVelocity;
    [Data] float _maxForwardVelocityInPreGame, _maxBackwardVelocityInPreGame, _maxStrafeVelocityInPreGame;

    /// <summary>Speed gained in a step, and how quickly that gain is reached.</summary>
    [Data] float _verticalForce = 1, _horizontalForce = 1;
    [Data] float _horizontalAcceleration, _verticalAcceleration;

    /// <summary>What is left of an axis when its input changes direction.</summary>
    [Data] float _directionChangeVelocityChange = 0.5f;

    /// <summary>Seconds in which the push comes back after a stop.</summary>
    [Data] float _moveLockTimeout;
    [Data] Animator _animator;
    [Data] ParticleEffect[] _trailParticles = [];
    [Data] float _particlesActivationMinVelocity;
    [Data] GlobalFloatVariable? _rotationSensitivityMouse, _rotationSensitivityGamepad;
    [Data] GlobalFloatVariable? _rotationSensitivityKeyboard, _rotationSensitivityTouch;
    [Data] GlobalIntVariable _controlModeVariable;

    InputPlayer _player;
    GlobalFloatVariable? _currentRotationSensitivity;
    Drive _sideways, _forward;
    bool _useSensitiveRotation, _turnsByMouse, _blockMovement, _isMovementLimited, _isSmokeTrailActive, _hasPace;
    double _lastMoveBlockTimestamp = double.NegativeInfinity;

    /// <summary>The state of one axis.</summary>
    struct Drive
    {
        public float Input, Force, Speed;
        public int Direction;

        /// <summary>The change of velocity for this step.</summary>
        public float Push(float force, float acceleration)
        {
            Force = Input == 0 ? 0 : float.Lerp(Force, force, Math.Min(1, acceleration * Clock.FixedStep));
            return Force * Input;
        }

        /// <summary>True, and slowed by the factor, when the input has changed its direction.</summary>
        public bool Turns(float factor)
        {
            if (Math.Sign(Input) == Direction) return false;
            (Direction, Input, Force, Speed) = (Math.Sign(Input), Input * factor, Force * factor, Speed * factor);
            return true;
        }

        public void Rest() => Input = Force = Speed = 0;
    }

    public bool IsMovementBlocked => _blockMovement;

    bool HasInput => _sideways.Input != 0 || _forward.Input != 0;

    bool CanMove => !_blockMovement && _rigidbody != null && !_animator.Bool(Grabbing) && !_animator.Bool(Dropping);

    public void SetMovementBlocked(bool block)
    {
        _blockMovement = block;
        StopMovement();
    }

    public void StopMovement() => StopAt(null);

    /// <param name="thing">Where something lies for which he stops, if he does.</param>
    public void StopAt(Vector3? thing)
    {
        Arrive(thing);
        _animator.Set(Running, false);
        if (_rigidbody != null) _rigidbody.Velocity = default;
        ShowTrail(false);
    }

    /// <summary>Limited means the speeds before the siren.</summary>
    public void SetMovementLimited(bool limit) => _isMovementLimited = limit;

    public float GetCurrentMaxForwardVelocity() => _isMovementLimited ? _maxForwardVelocityInPreGame : _maxForwardVelocity;

    public float GetCurrentMaxBackwardVelocity() => _isMovementLimited ? _maxBackwardVelocityInPreGame : _maxBackwardVelocity;

    public float GetCurrentMaxStrafeVelocity() => _isMovementLimited ? _maxStrafeVelocityInPreGame : _maxStrafeVelocity;

    protected override void Wake()
    {
        _player = Input.Player(PLAYER_INDEX);
        _hasPace = _animator.Controller != null && _animator.Controller.HasParameter(PACE_ANIM_PARAM);
        SpawnCollisionsParticles();
    }

    protected override void Start()
    {
        var camera = Copy(_thirdPersonCameraTemplate, Object).GetBelow<VirtualCamera>()!;
        camera.Follow = _cameraLookAt;
        VirtualCamera.Solo = camera;
    }

    protected override void Frame()
    {
        bool deaf = PauseMenuControl.TakesInput;
        _sideways.Input = deaf ? 0 : CutSmallInput(_player.Axis(MOVEHORIZONTAL));
        _forward.Input = deaf ? 0 : CutSmallInput(_player.Axis(MOVEVERTICAL));
        if (CanMove) _animator.Set(Running, HasInput);
        if (!HasInput) (_arrived, _wayToHole) = (null, default);
        // Feet keep moving against a wall.
        const float slowestPace = 0.3f;
        float pace = new Vector2(_sideways.Speed, _forward.Speed).Length() / _maxForwardVelocity;
        if (_hasPace) _animator.Set(Pace, Math.Max(slowestPace, pace));
    }

    protected override void Step()
    {
        if (_rigidbody != null && !_blockMovement) Rotate(_rigidbody);
        if (CanMove)
        {
            Move(_rigidbody!);
            return;
        }
        _lastMoveBlockTimestamp = Clock.Time;
        _sideways.Rest();
        _forward.Rest();
        if (_rigidbody != null) _rigidbody.Velocity = default;
    }

    static float CutSmallInput(float input) => Math.Abs(input) < SMALL_INPUT_THRESHOLD ? 0 : input;

    /// <summary>
    /// The axis is read here, where a mouse gives what it has moved since the step before, however long the frames are. A free pointer
    /// goes over the picture and turns nobody.
    /// </summary>
    void Rotate(Body body)
    {
        ReadControlMode();
        if (PauseMenuControl.TakesInput || _turnsByMouse && Pointer.Look != PointerLook.Captured) return;
        float sensitivity = _currentRotationSensitivity != null ? _currentRotationSensitivity.Value : 1;
        float degrees = _rotationSpeed * sensitivity * _player.Axis(ROTATE) * (_useSensitiveRotation ? Clock.FixedStep : 1);
        if (degrees != 0) body.TurnTo(Angles.ToRotation(Object.WorldAngles + new Vector3(0, degrees, 0)));
    }

    /// <summary>The mode can change during a run, and the maps of the two kinds of turning differ sixtyfold.</summary>
    void ReadControlMode()
    {
        var mode = (EPlayerInput)_controlModeVariable.Value;
        _useSensitiveRotation = mode != EPlayerInput.KEYBOARD;
        _turnsByMouse = mode is EPlayerInput.KEYBOARD_MOUSE or EPlayerInput.MOUSE_ONLY;
        _currentRotationSensitivity = mode switch
        {
            EPlayerInput.KEYBOARD => _rotationSensitivityKeyboard,
            EPlayerInput.KEYBOARD_MOUSE or EPlayerInput.MOUSE_ONLY => _rotationSensitivityMouse,
            EPlayerInput.GAMEPAD => _rotationSensitivityGamepad,
            EPlayerInput.TOUCH_DIGITAL or EPlayerInput.TOUCH_ANALOGUE => _rotationSensitivityTouch,
            _ => null,
        };
    }

    void Move(Body body)
    {
        float ramp = _moveLockTimeout > 0 ? (float)Math.Min(1, (Clock.Time - _lastMoveBlockTimestamp) / _moveLockTimeout) : 1;
        var push = new Vector3(_sideways.Push(_horizontalForce, _horizontalAcceleration), 0,
            _forward.Push(_verticalForce, _verticalAcceleration));
        var velocity = Limited(Object.DirectionToLocal(body.Velocity) + push * ramp);
        (_sideways.Speed, _forward.Speed) = (velocity.X, velocity.Z);
        bool turned = _sideways.Turns(_directionChangeVelocityChange) | _forward.Turns(_directionChangeVelocityChange);
        // Running over a loose piece never lifts the figure off the floor for long.
        float up = turned ? 0 : Math.Min(velocity.Y, 0);
        body.Velocity = Led(Object.DirectionToWorld(new(_sideways.Speed, up, _forward.Speed)));

        if (_forward.Speed > _particlesActivationMinVelocity) ShowTrail(true);
        else if (Math.Abs(_sideways.Speed) < 0.001f) ShowTrail(false);
    }

    /// <summary>An axis without input stops at once; running aslant is no faster than running straight.</summary>
    Vector3 Limited(Vector3 velocity)
    {
        if (_sideways.Input != 0 && velocity.LengthSquared() > _maxForwardVelocity * _maxForwardVelocity)
            return Vector3.Normalize(velocity) * GetCurrentMaxForwardVelocity();
        float strafe = GetCurrentMaxStrafeVelocity();
        return new(_sideways.Input == 0 ? 0 : Math.Clamp(velocity.X, -strafe, strafe), velocity.Y,
            _forward.Input == 0 ? 0 : Math.Clamp(velocity.Z, -GetCurrentMaxBackwardVelocity(), GetCurrentMaxForwardVelocity()));
    }

    void ShowTrail(bool show)
    {
        if (show == _isSmokeTrailActive) return;
        _isSmokeTrailActive = show;
        foreach (var trail in _trailParticles)
            if (show)
            {
                trail.Object.Active = true;
                trail.Play();
            }
            else trail.Stop();
    }
}
