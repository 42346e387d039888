namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>An announcer with a screen, which shows its pictures once, in order, and keeps the last.</summary>
public sealed class TVAnnouncer : Announcer
{
    [Data] Renderer _tvRenderer;
    [Data] Material[] _displayMaterials = [];
    [Data] Material? _offMaterial;
    [Data] float _displayTimeout;

    /// <summary>Counts switchings, so that a programme knows when it is no longer the one that runs.</summary>
    int _programme;

    protected override void OnActivation(string? customItem)
    {
        base.OnActivation(customItem);
        Run(Displaying(++_programme));
    }

    protected override void OnDeactivation()
    {
        base.OnDeactivation();
        _programme++;
        _tvRenderer.SharedMaterial = _offMaterial;
    }

    IEnumerator<Wait> Displaying(int programme)
    {
        for (int i = 0; i < _displayMaterials.Length && programme == _programme; i++)
        {
            _tvRenderer.SharedMaterial = _displayMaterials[i];
            yield return Wait.Seconds(_displayTimeout);
        }
    }
}
