namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The last ten seconds before zero: the sun goes down, a storm gets up, the hatch's lid knocks, a second siren sounds and the music runs
/// faster. In the drill only the sounds change. What it changes belongs to the scene, so the next run begins in the afternoon again.
/// </summary>
public sealed class LastSeconds : Component
{
    /// <summary>How soon dusk, storm and the second siren begin: the seconds that are left.</summary>
    public const int Length = 10;

    /// <summary>How soon the lid of the hatch begins to knock: the seconds that are left.</summary>
    const int KnocksFrom = 5;

    /// <summary>Degrees above the horizon at zero.</summary>
    [Data] float _sunHeight = 26;

    /// <summary>What the light, and what lies out of it, are multiplied by at zero.</summary>
    [Data] Color _light = Color.White, _dusk = Color.White;
    [Data] Color _sky = Color.White;

    /// <summary>How strongly each room's own light shows at zero.</summary>
    [Data] float _rooms = 1;

    [Data] Wind _wind;

    /// <summary>Leaves and whatever else blows about. It is taken to the hatch.</summary>
    [Data] SceneObject _storm;

    /// <summary>What shines out of the hatch: the brightest place of the garden. It is taken there.</summary>
    [Data] SpriteRenderer _glow;
    [Data, SoundEvent] string _sirenSound = "", _windSound = "";

    /// <summary>How much faster the music plays in the last seconds.</summary>
    [Data] float _musicSpeed = 4 / 3f;

    SoundInstance _siren, _air;
    KeyLight? _sun;
    Color _lightBefore, _duskBefore, _skyBefore;
    Vector3 _turnBefore;
    float _roomsBefore;
    bool _haveBegun;

    /// <summary>0 until ten seconds are left, 1 at zero.</summary>
    public float Progress { get; private set; }

    /// <summary>A whole second of the run begins.</summary>
    public void Note(int secondsLeft, bool isDrill)
    {
        if (secondsLeft > Length) return;
        if (!_haveBegun) Begin(secondsLeft, isDrill);
        if (isDrill) return;
        foreach (var late in Find.All<SwitchedOnLate>()) late.Note(secondsLeft);
        if (secondsLeft <= KnocksFrom && GlobalTools.GetShelter() is var shelter && shelter != null) shelter.Knock();
    }

    /// <summary>The drill may count down once more, and has it again then.</summary>
    public void EndSiren()
    {
        _siren.Stop();
        _haveBegun = false;
    }

    public void EndWind() => _air.Stop();

    protected override void Frame()
    {
        if (_sun == null || Progress == 1) return;
        Progress = Math.Min(Progress + Clock.Step / Length, 1);
        Shine(_sun);
    }

    protected override void TearDown()
    {
        EndSiren();
        EndWind();
    }

    /// <summary>A run that is shorter begins in the light that belongs to its first second.</summary>
    void Begin(int secondsLeft, bool isDrill)
    {
        _haveBegun = true;
        _siren = Sound.Play(_sirenSound);
        AudioManager.Instance!.SetMusicEventParameter("Pitch", _musicSpeed);
        if (isDrill) return;
        _air = Sound.Play(_windSound);
        if (GlobalTools.GetShelter() is var shelter && shelter != null)
        {
            _storm.Position = shelter.Position;
            _glow.Position = shelter.Position + Vector3.UnitY * 0.012f;
        }
        _storm.Active = true;
        Progress = 1 - (float)secondsLeft / Length;
        _sun = Find.First<KeyLight>();
        if (_sun == null) return;
        (_lightBefore, _duskBefore, _roomsBefore) = (_sun.Color, _sun.Ambient, _sun.Rooms);
        _turnBefore = Angles.Of(_sun.Object.Rotation);
        if (Camera.Main != null) _skyBefore = Camera.Main.Background;
        Shine(_sun);
    }

    void Shine(KeyLight sun)
    {
        sun.Color = Times(_lightBefore, Color.Mix(Color.White, _light, Progress));
        sun.Ambient = Times(_duskBefore, Color.Mix(Color.White, _dusk, Progress));
        sun.Spares = Progress;
        sun.Rooms = float.Lerp(_roomsBefore, _roomsBefore * _rooms, Progress);
        sun.Object.Rotation = Angles.ToRotation(_turnBefore with { X = float.Lerp(_turnBefore.X, _sunHeight, Progress) });
        _glow.Alpha = Progress;
        _wind.Strength = Math.Min(1, Progress * 2.5f);
        if (Camera.Main != null) Camera.Main.Background = Color.Mix(_skyBefore, _sky, Progress);
    }

    static Color Times(Color one, Color other) => new(one.R * other.R, one.G * other.G, one.B * other.B, one.A);
}
