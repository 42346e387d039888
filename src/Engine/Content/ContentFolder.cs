namespace Murrel;

/// <summary>
/// Reads the JSON files of one folder of the content, or a single file such as <c>input.json</c>. Each step is over for all files
/// of the content before the next one begins.
/// </summary>
public abstract class ContentFolder(string path)
{
    public string Path => path;

    /// <summary>Makes what the file describes; assets are announced with <see cref="ContentFile.Add"/>. No value is in yet.</summary>
    protected internal abstract void Create(ContentFile file);

    /// <summary>Sets the values. Everything that can be referred to exists.</summary>
    protected internal virtual void Fill(ContentFile file) { }

    /// <summary>Does what follows from values. Those of all files are in; nothing is checked or enabled yet.</summary>
    protected internal virtual void Connect(ContentFile file) { }
}
