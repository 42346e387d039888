namespace Ostrel.Legacy;

/// <summary>Waits for the scene's video and goes on to the older menu.</summary>
public sealed class Intro : SkippableIntro
{
    const float SecondsBeforeVideo = 0.25f;

    PlayVideo? _video;

    public void End(bool menu)
    {
        if (menu) EndOnce();
    }

    protected override void Play() => Later(SecondsBeforeVideo, () =>
    {
        _video = Find.First<PlayVideo>();
        if (_video == null) return;
        _video.UpdateScaling();
        _video.Play();
    });

    protected override void Leave()
    {
        if (Find.First<PlayVideo>() is var video && video != null && video.IsPlaying()) video.Stop();
        Scenes.Load(Loading.MainMenu);
    }

    protected override void Frame()
    {
        if (_video != null && !_video.IsPlaying()) EndOnce();
        base.Frame();
    }
}

/// <summary>Stands where a video player would be. The game plays no video files, so it never plays.</summary>
[Dormant]
public sealed class PlayVideo : Component
{
    public void UpdateScaling() { }
    public void Play() { }
    public void Pause() { }
    public void Stop() { }
    public bool IsPlaying() => false;
}
