namespace Murrel;

/// <summary>
/// Data written in content files: one shared instance each for the whole run of the program. All assets are created and
/// filled before the first is enabled; they are disabled and torn down in the reverse order when the program ends.
/// </summary>
public abstract class Asset : EngineObject
{
    /// <summary>Path below its content folder, without ending.</summary>
    public string AssetPath { get; internal set; } = "";

    /// <summary>Orders assets of one class when they are enabled; the path unless a kind has something better.</summary>
    protected internal virtual string Identity => AssetPath;

    /// <summary>
    /// Fills in what follows from other values, so that no file has to say it again. All files are read; nothing is checked or enabled.
    /// </summary>
    protected internal virtual void Complete() { }

    protected internal virtual void Enable() { }
    protected internal virtual void Disable() { }
    protected internal virtual void TearDown() { }

    /// <summary>Tests of the authored values beyond their types. All assets are filled, none is enabled.</summary>
    protected internal virtual void Check(Report report) { }
}
