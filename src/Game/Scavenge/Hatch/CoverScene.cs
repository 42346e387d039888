namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Who has missed the hatch takes cover here: in the corner of a room, or of the garden if he stood on the lawn. It is switched on for that.
/// Its clip calls the operations and moves what can be set.
/// </summary>
public sealed class CoverScene : Component
{
    const float SunHeight = 27;

    /// <summary>The floor that he has brought along.</summary>
    [Data(Required = true)] Renderer _floor;
    [Data(Required = true)] Material _lawn;
    [Data(Required = true)] SceneObject _room, _garden, _sky;

    /// <summary>What is left in the end is drawn on it.</summary>
    [Data] Color _paper;

    /// <summary>What the white light multiplies colours by.</summary>
    [Data] float _glare = 1.9f;
    [Data, SoundEvent] string _lidSound = "", _tickSound = "";

    KeyLight? _sun;
    Color _light, _background;

    /// <summary>Degrees about the upright axis from which the light comes.</summary>
    public float SunTurn { get; set; }

    /// <summary>0 is the evening, 1 the white light.</summary>
    public float Glare { get; set; }

    /// <summary>0 has all colours, at 1 only ink lines are left.</summary>
    public float Paleness { get; set; }

    /// <summary>The hatch out there has fallen shut.</summary>
    public void Shut()
    {
        AudioManager.PlaySound(_lidSound, 1, 1, 0);
        if (Find.First<LastSeconds>() is var last && last != null) last.EndSiren();
    }

    public void Tick() => AudioManager.PlaySound(_tickSound, 1, 1, 0);

    protected override void Enable()
    {
        bool isOnLawn = _floor.SharedMaterial == _lawn;
        (_room.Active, _garden.Active) = (!isOnLawn, isOnLawn);
        _sky.Active = Find.First<LastSeconds>() is var last && last != null && last.Progress > 0;
        _sun = Find.First<KeyLight>();
        if (_sun != null) _light = _sun.Color;
    }

    protected override void Late()
    {
        if (_sun == null || Camera.Main == null) return;
        if (Paleness == 0) _background = Camera.Main.Background;
        _sun.Object.Rotation = Angles.ToRotation(new(SunHeight, SunTurn, 0));
        float more = 1 + (_glare - 1) * Glare;
        _sun.Color = new(_light.R * more, _light.G * more, _light.B * more);
        _sun.Bleach = _paper.WithAlpha(Paleness);
        Camera.Main.Background = Color.Mix(_background, _paper, Paleness);
    }
}
