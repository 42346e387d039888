namespace Ostrel.Legacy;

/// <summary>A movement of its object: from an offset and a turn to where the object stood at first.</summary>
public sealed class OldTween : Component
{
    [Data] Vector2 _fromOffset;
    [Data] float _fromAngle, _seconds = 0.25f;
    [Data] string _ease = "easeOutQuad";
    [Data] bool _playsOnEnable;

    (Vector2 Place, Vector3 Angles)? _home;

    public void Play()
    {
        var box = Object.Get<Box>()!;
        var (place, angles) = _home ??= (box.AnchoredPosition, Object.LocalAngles);
        Tween.Stop(Object);
        Put(1);
        Tween.Value(Object, 1, 0, _seconds, Put, _ease, realTime: true);

        void Put(float away)
        {
            box.AnchoredPosition = place + _fromOffset * away;
            Object.LocalAngles = angles + new Vector3(0, 0, _fromAngle * away);
        }
    }

    protected override void Enable()
    {
        if (_playsOnEnable) Play();
    }
}
