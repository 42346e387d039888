namespace Ostrel.Legacy;

/// <summary>The way from the developers' menu down to the shelf.</summary>
public sealed class OldStockDoor : Component
{
    [Data, SceneName] string _shelf = "";

    public void Open() => GameManager.Instance!.LoadingManager.LoadScene(_shelf, null, null);
}
