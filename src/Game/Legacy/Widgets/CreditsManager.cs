namespace Ostrel.Tolvane.Menu;

/// <summary>Shows its screens one after the other and stays on the last. The skip button turns once for each.</summary>
public sealed class CreditsManager : Component
{
    [Data] List<SceneObject> creditsScreens = [];
    [Data] float timer = 4;
    [Data] Box SkipButton;

    float _time;
    int currentScreen;

    public void ShowScreen(int index)
    {
        for (int i = 0; i < creditsScreens.Count; i++) creditsScreens[i].Active = i == index;
    }

    public void Skip() => _time = timer;

    public void ShowPrevious() => Begin(Math.Max(0, currentScreen - 1));

    protected override void Enable() => Begin(0);

    protected override void Frame()
    {
        if (currentScreen >= creditsScreens.Count - 1) return;
        _time += Clock.Step;
        if (_time >= timer) Begin(currentScreen + 1);
        SkipButton.Object.LocalAngles = new(0, 0, -_time * 360 / timer);
    }

    void Begin(int screen)
    {
        _time = 0;
        ShowScreen(currentScreen = screen);
    }
}
