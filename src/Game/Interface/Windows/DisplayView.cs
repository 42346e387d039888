namespace Ostrel.Tolvane;

/// <summary>A thing of the scene that opens a window when it is clicked, unless the run is ending.</summary>
public abstract class DisplayView : Component, IMouseClick
{
    [Data] protected WindowView? _windowView;

    protected static bool IsGameEnding =>
        EndGameManager.Instance is var ending && ending != null && ending.GetEndGameData().RuntimeData.ShouldEndGame;

    public void MouseClick() => ShowWindowView();

    public virtual void ShowWindowView()
    {
        if (_windowView != null && !HandCursor.IsOverInterface && !IsGameEnding) _windowView.Show();
    }
}

/// <summary>A thing of the scene that opens a window when it is clicked, on the last day too.</summary>
public sealed class DisplayViewController : Component, IMouseClick
{
    [Data] WindowView? _windowView;

    public void MouseClick()
    {
        if (!HandCursor.IsOverInterface) ShowWindowView();
    }

    public void ShowWindowView()
    {
        if (_windowView != null) _windowView.Show();
    }
}
