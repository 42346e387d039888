namespace Ostrel.Tolvane;

/// <summary>Knows anew which of its controls can be used.</summary>
public interface IRefreshInteractable
{
    void RefreshInteractable();
}
