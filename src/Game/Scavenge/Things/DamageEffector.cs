namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Goes off when its target has lost the ground under its feet, or when the player walks into its trigger; once for each.
/// </summary>
public sealed class DamageEffector : Component, ITriggerEnter
{
    public const string PLAYER_TAG = HouseTags.Player;

    const float Settling = 1, Period = 0.5f, Lift = 0.5f, Depth = 100;

    [Data] SceneObject? _target;
    [Data] ParticleEffect[] _effector = [];

    /// <summary>What stops with it, such as the picture on a screen.</summary>
    [Data] SceneObject[] _switchedOff = [];

    /// <summary>What counts as ground.</summary>
    [Data] Layers _layerMask;
    [Data, SoundEvent] string _soundName = "";
    [Data] Achievement? _achievementToUnlock;

    /// <summary>Where it sounds; its own object unless given.</summary>
    [Data] SceneObject? _transformTarget;
    [Data] bool _useRaycastsForDamageDetection = true, _useCollisionsForDamageDetection;

    /// <summary>What else gives way with it.</summary>
    [Data] Calls _onDamage = new();

    public delegate void DamageHandler();

    public event DamageHandler? OnDamage;

    public void Activate()
    {
        if (_achievementToUnlock != null) AchievementsSystem.UnlockAchievement(_achievementToUnlock);
        foreach (var part in _switchedOff) part.Active = false;
        foreach (var effect in _effector)
        {
            effect.Object.Active = true;
            effect.Play();
        }
        if (_soundName.Length > 0) AudioManager.PlaySoundAtPoint(_soundName, _transformTarget != null ? _transformTarget : Object, 1, 1, 0);
        _onDamage.Raise();
        OnDamage?.Invoke();
    }

    public void TriggerEnter(Collider other)
    {
        if (!_useCollisionsForDamageDetection || other.Object.Tag != PLAYER_TAG) return;
        _useCollisionsForDamageDetection = false;
        Activate();
    }

    protected override void Start()
    {
        foreach (var effect in _effector) effect.Object.Active = false;
        if (_useRaycastsForDamageDetection) Run(Watching(_target != null ? _target : Object));
    }

    IEnumerator<Wait> Watching(SceneObject target)
    {
        yield return Wait.Seconds(Settling);
        do yield return Wait.Seconds(Period);
        while (target != null && Physics.Ray(target.Position + Vector3.UnitY * Lift, -target.Up, Depth, _layerMask, out _));
        Activate();
    }
}
