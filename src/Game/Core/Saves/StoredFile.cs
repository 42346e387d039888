namespace Ostrel.Core;

/// <summary>
/// One save file as the store knows it: what the disk holds, and the text that the disk has refused, which counts as the file until it
/// is written. Loads, saves, later attempts and the <see cref="BadNews"/> all go by it.
/// </summary>
public sealed class StoredFile(SaveEvent channel, string path)
{
    string? _onDisk;
    object? _gameOnDisk, _gameWaiting;

    public SaveEvent Channel { get; } = channel;
    public string Path { get; } = path;

    /// <summary>What the disk has not taken yet.</summary>
    public string? Waiting { get; private set; }

    /// <summary>Why it has not.</summary>
    public Refusal Refusal { get; internal set; }

    /// <summary>
    /// The system has not opened the file, or there was none when the store looked. If it is there now, nobody knows what it holds.
    /// </summary>
    public bool IsUnread { get; internal set; }

    /// <summary>The text that a load gets, as far as it is known without asking the disk.</summary>
    public string? Text => Waiting ?? _onDisk;

    /// <summary>The text that is left if the program ends now. None when it belongs to an earlier game.</summary>
    public string? WrittenOfThisGame => Waiting is null || ReferenceEquals(_gameOnDisk, _gameWaiting) ? _onDisk : null;

    /// <summary>Not everything in the file could be read, and no copy is kept yet.</summary>
    internal bool IsUncopied { get; set; }

    /// <summary>The log has the present trouble with this file.</summary>
    internal bool IsLogged { get; set; }

    /// <summary>Tells of the same evening, and has to be written before this one.</summary>
    internal StoredFile? First { get; set; }

    /// <summary>The channel's present state counts as the file from now on.</summary>
    internal void Hold(string text, StoredFile? first = null)
    {
        // Another game has troubles of its own.
        if (!ReferenceEquals(_gameWaiting, Channel.Game)) IsLogged = false;
        (Waiting, _gameWaiting, First) = (text, Channel.Game, first);
    }

    /// <summary>What was held is given up for what the disk has.</summary>
    internal void Drop() => (Waiting, _gameWaiting, First) = (null, null, null);

    internal void HasWritten()
    {
        (_onDisk, _gameOnDisk) = (Waiting, _gameWaiting);
        Drop();
        IsUnread = IsUncopied = IsLogged = false;
    }

    internal void HasRead(string text)
    {
        if (text != _onDisk) (_onDisk, _gameOnDisk) = (text, new());
        IsUnread = IsLogged = false;
    }

    internal void HasVanished() => (_onDisk, _gameOnDisk, IsUnread) = (null, null, true);

    /// <summary>The channel has restored this file's game, and goes on with it.</summary>
    internal void GoOn() => Channel.Game = (Waiting is null ? _gameOnDisk : _gameWaiting) ?? Channel.Game;
}
