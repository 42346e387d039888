namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Whoever is being played dangles from the line of the pause page.</summary>
public sealed class PauseFigure : Component
{
    [Data] Image _image;

    /// <summary>
    /// Each goes with the picture of the same place. Before there is a captain the first one hangs there. Those aboard come last, since they
    /// keep their mark until the next game aboard.
    /// </summary>
    [Data] Character[] _captains = [];
    [Data] Sprite[] _pictures = [];

    protected override void Enable() => _image.Sprite = _pictures[Math.Max(0, Array.FindIndex(_captains, one => one.RuntimeData.IsCaptain))];

    protected override void Check(Report report)
    {
        if (_captains.Length == 0 || _captains.Length != _pictures.Length)
            report.Fault("Each captain has a picture, so there must be as many of each.", nameof(_pictures));
    }
}
