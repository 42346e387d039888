namespace Ostrel.Tolvane;

/// <summary>A thing of the scene that opens a window when it is clicked, unless the run is ending.</summary>
public abstract class DisplayView : Component, IMouseClick
{
    [Data] protected WindowView? _windowView;

    public void MouseClick() => ShowWindowView();

    public virtual void ShowWindowView()
    {
        var ending = EndGameManager.Instance;
        if (_windowView != null && !HandCursor.IsOverInterface && (ending == null || !ending.GetEndGameData().RuntimeData.ShouldEndGame))
            _windowView.Show();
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
