namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// A thing that is found by ear. It sounds for as long as the run lasts. For those who play without sound its label trembles the more the
/// nearer the player is, and <see cref="NoiseRings"/> show where it is.
/// </summary>
public sealed class NoisyThing : Component
{
    [Data] ScavengeItemController _thing;
    [Data] SoundEmitter _sound;

    /// <summary>Drawn as the noise sounds, and unlike that of any other thing.</summary>
    [Data] Sprite _ring;

    /// <summary>Metres at which the label trembles most, and at which it begins to.</summary>
    [Data] float _near = 1.5f, _far = 11;

    internal static readonly List<NoisyThing> All = [];

    GameFlow _gameFlow;

    /// <summary>Not over the film of the end, in which it fades out.</summary>
    public bool IsHeard => _sound.IsPlaying && IsRunOn;
    public Sprite Ring => _ring;

    bool IsRunOn => _gameFlow.PreGame || _gameFlow.GameRunning;

    protected override void Start() => _gameFlow = GlobalTools.GetController<GameFlow>()!;

    protected override void Enable() => All.Add(this);

    protected override void Disable() => All.Remove(this);

    protected override void Frame()
    {
        if (IsRunOn && !_sound.IsPlaying) _sound.Play();
        if (!IsRunOn)
        {
            _sound.Stop();
            return;
        }
        float metres = ((GlobalTools.GetPlayerInteraction()!.Position - Position) with { Y = 0 }).Length();
        _gameFlow.ChallengeItemsController.Tremble(_thing.ScavengeItem, Math.Clamp((_far - metres) / (_far - _near), 0, 1));
    }

    [AtStart(-100)]
    static void Begin() => All.Clear();
}
