namespace Ostrel.Tolvane;

/// <summary>A group of looks that opens the log as well: the teleprinter's coil of paper.</summary>
public sealed class StarlogVisualController : VisualsController, IMouseClick
{
    [Data] StarlogComputerController _starlogComputerController;

    public void MouseClick() => _starlogComputerController.ShowWindowView();
}
