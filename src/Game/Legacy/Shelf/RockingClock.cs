namespace Ostrel.Legacy;

/// <summary>Rocks its object and ticks at each end of the swing, both on the game clock.</summary>
[Dormant]
public sealed class RockingClock : Component
{
    [Data] float _degrees = 7, _secondsBetweenTicks = 0.5f;
    [Data, SoundEvent] string _tick = "";

    float _swings;

    protected override void Frame()
    {
        int before = (int)_swings;
        _swings += Clock.Step / _secondsBetweenTicks;
        Object.LocalAngles = new(0, 0, _degrees * MathF.Cos(_swings * MathF.PI));
        if ((int)_swings != before) Sound.Play(_tick);
    }
}
