namespace Ostrel.Tolvane;

/// <summary>
/// While the button beside it is selected, "Left" and "Right" press the arrows that are drawn on both sides of what it chooses. The button keeps
/// the selection when it is its own neighbour there.
/// </summary>
public sealed class ArrowsBeside : Component, IMove
{
    [Data] Button _left, _right;

    public void OnMove(MoveEvent e)
    {
        if (e.Direction == Direction.Left) _left.Click();
        else if (e.Direction == Direction.Right) _right.Click();
    }
}
