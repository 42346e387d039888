namespace Ostrel.Tolvane.Scavenge;

/// <summary>For whatever lies over the rooms: it grows pale while anybody or anything that can be fetched is behind it.</summary>
public sealed class PaleOverThings : Component
{
    const float FadeTime = 0.15f;

    /// <summary>How pale, from 0 for not to be seen to 1 for no change.</summary>
    [Data] float _alpha = 0.45f;

    Box _box;
    CanvasGroup _group;

    protected override void Wake() => (_box, _group) = (Object.Get<Box>()!, Object.Get<CanvasGroup>()!);

    protected override void Late()
    {
        var camera = Camera.Main;
        float wanted = camera != null && ScavengeItem.IsAnyBehind(_box.Pixels, camera) ? _alpha : 1;
        float step = Clock.Step / FadeTime;
        _group.Alpha = Math.Clamp(wanted, _group.Alpha - step, _group.Alpha + step);
    }

    protected override void Check(Report report)
    {
        if (Object.Get<Box>() == null || Object.Get<CanvasGroup>() == null) report.Fault("It needs a Box and a CanvasGroup beside it.");
    }
}
