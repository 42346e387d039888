namespace Ostrel.Tolvane;

/// <summary>What texts of a slide are written on. It is only seen while one of them says something.</summary>
public sealed class EndGamePaper : Component
{
    [Data] Image _paper;

    protected override void Late() => _paper.SwitchedOn = Object.GetBelow<EndGameTextController>() != null;
}
