namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// The last ten seconds of the hunt: the lamps of the rooms turn red, one after another toward the lifeboat, the corridor's chevrons run
/// that way, things drift, and the meteor's shadow grows. In the lesson only the alarm changes.
/// </summary>
public sealed class LastTicks : Component
{
    /// <summary>How soon the last seconds of the rocket begin: the seconds that are left.</summary>
    const int Length = 10;

    /// <summary>Metres from the lifeboat, which stands at the corridor's end, and chevrons a second.</summary>
    const float FirstChevron = 2.9f, Apart = 1.3f, CorridorLength = 14, Haste = 7;

    static readonly ParameterId Red = "Red";

    [Data] ScavengeManager _manager;
    [Data] SceneObject _adrift, _shade, _lamp, _chevron;
    [Data, SoundEvent] string _alarmSound = "";

    readonly List<(Animator Light, float Away)> _lamps = [];
    readonly List<(SpriteRenderer Sign, float Away)> _chevrons = [];
    SoundInstance _alarm;
    bool _haveBegun;

    protected override void Frame()
    {
        bool isHunt = _manager.ScavengeState == ScavengeState.Hunt;
        if (isHunt && _lamps.Count == 0 && !_manager.IsTutorial.Value) HangLamps();
        bool isLate = isHunt && _manager.CurrentTime < Length || _haveBegun && _manager.ScavengeState == ScavengeState.Outro;
        if (isLate != _haveBegun) Switch(isLate);
        if (!_haveBegun || !isHunt) return;
        float share = 1 - (float)_manager.CurrentTime / Length;
        foreach (var (light, away) in _lamps)
            if (away >= 1 - share) light.Set(Red, true);
        foreach (var (sign, away) in _chevrons)
        {
            float wave = MathF.Sin((away / Apart + (float)Clock.Time * Haste) * MathF.Tau / 5);
            sign.Color = Color.White.WithAlpha(0.3f + 0.7f * Math.Max(0, wave));
        }
    }

    protected override void TearDown() => _alarm.Stop();

    void Switch(bool on)
    {
        _haveBegun = on;
        if (on) _alarm = Sound.Play(_alarmSound);
        else _alarm.Stop();
        if (_manager.IsTutorial.Value) return;
        _adrift.Active = _shade.Active = on;
        foreach (var (sign, _) in _chevrons) sign.Object.Active = on;
    }

    /// <summary>Each lamp knows how far it is from the lifeboat, as a share of the farthest.</summary>
    void HangLamps()
    {
        var boat = _manager.RescurePodEntrance;
        if (boat == null) return;
        var rooms = Find.All<Room>().Where(room => room.SpawnPoints.Count > 0).ToList();
        float farthest = rooms.Count == 0 ? 1 : rooms.Max(Away);
        foreach (var room in rooms)
        {
            var lamp = Copy(_lamp, room.Position + _lamp.Position, Quaternion.Identity);
            _lamps.Add((lamp.Get<Animator>()!, Away(room) / farthest));
        }
        for (float away = FirstChevron; away < CorridorLength; away += Apart)
        {
            var sign = Copy(_chevron, (boat.Position - Vector3.UnitZ * away) with { Y = _chevron.Position.Y }, _chevron.Rotation);
            sign.Active = false;
            _chevrons.Add((sign.Get<SpriteRenderer>()!, away));
        }

        float Away(Room room) => Vector3.Distance(room.Position, boat.Position);
    }
}
