namespace Ostrel.Legacy;

/// <summary>Plays a tween, and goes on to the older menu through the older loader.</summary>
public sealed class SimpleIntro : SkippableIntro
{
    [Data] OldTween? _introAnimation;

    public void End() => EndOnce();

    protected override void Play()
    {
        if (_introAnimation != null) _introAnimation.Play();
    }

    protected override void Leave()
    {
        if (Loading.Loader == null)
        {
            Scenes.Load(Loading.MainMenu);
            return;
        }
        Loading.Loader.NextLevelName = Loading.MainMenu;
        Loading.Loader.GoToLoading(false);
    }
}
