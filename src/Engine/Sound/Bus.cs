namespace Murrel;

/// <summary>One bus of the tree in program.json.</summary>
internal sealed class Bus(string path, Bus? above)
{
    public string Path => path;

    /// <summary>As set on this bus.</summary>
    public float Volume = 1;
    public bool Muted, Paused;

    /// <summary>The banks were loaded anew since.</summary>
    public bool Gone;

    /// <summary>With all buses above.</summary>
    public float WholeVolume => Muted ? 0 : Volume * (above?.WholeVolume ?? 1);

    public bool IsHeld => Paused || above is { IsHeld: true };

    public bool IsWithin(Bus other) => ReferenceEquals(this, other) || above is not null && above.IsWithin(other);
}
