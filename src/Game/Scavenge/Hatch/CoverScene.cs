namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Who has missed the hatch takes cover here: in the corner of a room, or of the garden if he stood on the lawn. It is switched on for
/// that. Its clip calls the operations and moves what can be set.
/// </summary>
public sealed class CoverScene : Component
{
    /// <summary>The floor that he has brought along.</summary>
    [Data] Renderer _floor;
    [Data] Material _lawn;
    [Data] SceneObject _room, _garden, _sky;

    /// <summary>What is left in the end is drawn on it.</summary>
    [Data] Color _paper;

    /// <summary>Degrees above the horizon, so that the light falls before his feet.</summary>
    [Data] float _sunHeightInRoom = 44, _sunHeightInGarden = 25;

    /// <summary>What the white light multiplies colours by, and those that lie out of it.</summary>
    [Data] float _glare = 2.6f, _glow = 2.1f;

    /// <summary>Metres. The shadows of bars and pickets are sharp, since there are no others to see.</summary>
    [Data] float _shadowsWithin = 6;
    [Data, SoundEvent] string _lidSound = "", _tickSound = "";

    KeyLight? _sun;
    Color _light, _ambient, _background;

    /// <summary>Degrees about the upright axis from which the light comes.</summary>
    public float SunTurn { get; set { field = value; Shine(); } }

    /// <summary>0 is the evening, 1 the white light.</summary>
    public float Glare { get; set { field = value; Shine(); } }

    /// <summary>0 has all colours, at 1 only ink lines are left.</summary>
    public float Paleness { get; set { field = value; Shine(); } }

    /// <summary>The hatch out there has fallen shut.</summary>
    public void Shut()
    {
        AudioManager.PlaySound(_lidSound, 1, 1, 0);
        if (Find.First<LastSeconds>() is var last && last != null) last.EndSiren();
    }

    public void Tick() => AudioManager.PlaySound(_tickSound, 1, 1, 0);

    protected override void Filled() => Renderer.PaintAhead(Object);

    protected override void Enable()
    {
        bool isOnLawn = _floor.SharedMaterial == _lawn;
        (_room.Active, _garden.Active) = (!isOnLawn, isOnLawn);
        _sky.Active = Find.First<LastSeconds>() is var last && last != null && last.Progress > 0;
        _sun = Find.First<KeyLight>();
        if (_sun == null) return;
        (_light, _ambient, _sun.ShadowsWithin) = (_sun.Color, _sun.Ambient, _shadowsWithin);
    }

    /// <summary>With each value that the clip sets: the first Late comes only after the first picture.</summary>
    void Shine()
    {
        if (_sun == null || Camera.Main == null) return;
        if (Paleness == 0) _background = Camera.Main.Background;
        _sun.Object.Rotation = Angles.ToRotation(new(_room.Active ? _sunHeightInRoom : _sunHeightInGarden, SunTurn, 0));
        // What is left in the end is ink, and that would turn brown in the glare.
        _sun.Color = Color.Mix(Brighter(_light, float.Lerp(1, _glare, Glare)), Color.White, Paleness);
        _sun.Ambient = Color.Mix(Brighter(_ambient, float.Lerp(1, _glow, Glare)), Color.White, Paleness);
        _sun.Bleach = _paper.WithAlpha(Paleness);
        Camera.Main.Background = Color.Mix(_background, _paper, Paleness);
    }

    static Color Brighter(Color color, float by) => new(color.R * by, color.G * by, color.B * by);
}
