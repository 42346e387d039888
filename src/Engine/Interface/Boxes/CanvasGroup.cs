namespace Murrel;

/// <summary>Fades its object with everything below it, makes it unusable, or lets the pointer through. All three pass down.</summary>
public sealed class CanvasGroup : Component
{
    [Data] float alpha = 1;
    [Data] bool interactable = true, hits = true;

    /// <summary>At 0 nothing is seen, but the pointer still hits it.</summary>
    public float Alpha { get => alpha; set => alpha = value; }

    /// <summary>Controls below can be used.</summary>
    public bool Interactable { get => interactable; set => interactable = value; }

    /// <summary>The pointer hits what lies below.</summary>
    public bool Hits { get => hits; set => hits = value; }
}
