using System.Runtime.ExceptionServices;

namespace Murrel;

/// <summary>One thing that is wrong in a content file.</summary>
public sealed record Fault(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}

/// <summary>Collects what is wrong in the content. A <c>Check</c> says it in one plain sentence; the place is known.</summary>
public sealed class Report
{
    readonly List<Fault> _faults = [], _syntaxFaults = [];
    readonly HashSet<(Type, string)> _inTemplates = [];
    readonly Dictionary<object, HashSet<string>> _unread = new(ReferenceEqualityComparer.Instance);
    readonly HashSet<Type> _unfound = [];
    readonly Dictionary<Type, (int Places, Array Found)> _byKind = [];
    (int Places, HashSet<string> Templates) _copied = (0, []);
    object? _about;
    ExceptionDispatchInfo? _stumbled;

    /// <summary>By file and line. Files that are no JSON are told alone, since most other faults then only follow from them.</summary>
    public IReadOnlyList<Fault> Faults
    {
        get
        {
            lock (_faults)
            {
                var told = _syntaxFaults.Count > 0 ? _syntaxFaults : _faults;
                return [.. told.Distinct().OrderBy(f => f.File, StringComparer.Ordinal).ThenBy(f => f.Line)];
            }
        }
    }

    /// <summary>Where each object, component, asset and record is written.</summary>
    internal Dictionary<object, Written> Places { get; init; } = new(ReferenceEqualityComparer.Instance);

    /// <summary>Files may be read side by side.</summary>
    internal void Remember(object made, Written place)
    {
        lock (Places) Places[made] = place;
    }

    /// <summary>Tells a fault of what is being checked; with a field name, at the line of that field.</summary>
    public void Fault(string sentence, string? field = null) =>
        Fault(_about ?? throw new InvalidOperationException("Nothing is being checked. Say what the fault is about."), sentence, field);

    /// <summary>
    /// Tells a fault of another asset, component, object or record. What only follows from a value that could not be read is no fault
    /// of its own: such a field, and a sentence about the whole that names no field, are passed over until the value is mended.
    /// </summary>
    public void Fault(object about, string sentence, string? field = null)
    {
        if (IsUnread(about, field)) return;
        if (!Places.TryGetValue(about, out var place)) throw new ArgumentException($"{about} was not read from a file: {sentence}");
        // A copy has the faults of its template, which are mended there.
        if (place["template"] is not null && _inTemplates.Contains((about.GetType(), sentence))) return;
        if (place.File.Path.StartsWith("templates/", StringComparison.Ordinal)) _inTemplates.Add((about.GetType(), sentence));
        if (field is not null)
            place = place[field] ?? place["set"]?.Items.FirstOrDefault(i => i.Key.EndsWith("." + field, StringComparison.Ordinal)) ?? place;
        place.Fault(sentence);
    }

    /// <summary>
    /// Tells that nothing names an asset which something has to name. As long as any name of its kind could not be found, that one may
    /// have been meant, and this keeps silent. The fault is told of the asset, or of whatever else it is about.
    /// </summary>
    public void Unnamed(object asset, string sentence, string? field = null, object? about = null)
    {
        if (!IsMissed(asset)) Fault(about ?? asset, sentence, field);
    }

    /// <summary>Something of this kind was named and is not there, so any other thing of the kind may have been meant.</summary>
    public bool IsMissed(object thing)
    {
        lock (_unread) return _unfound.Any(wanted => wanted.IsInstanceOfType(thing));
    }

    /// <summary>Whether the value of a field, or without a name that of any field, has a fault that was told.</summary>
    public bool IsUnread(object about, string? field = null)
    {
        lock (_unread) return _unread.TryGetValue(about, out var fields) && (field is null || fields.Contains(field));
    }

    /// <summary>A field keeps what its constructor gave it, since what is written there has a fault.</summary>
    internal void Unread(object about, string field)
    {
        lock (_unread)
        {
            if (!_unread.TryGetValue(about, out var fields)) _unread[about] = fields = [];
            fields.Add(field);
        }
    }

    /// <summary>A copy lacks the same values as what it was copied from.</summary>
    internal void UnreadLike(object original, object copy)
    {
        lock (_unread)
            if (_unread.Count > 0 && _unread.TryGetValue(original, out var fields)) _unread.TryAdd(copy, [.. fields]);
    }

    /// <summary>Something of this type was named, and is not there.</summary>
    internal void Unfound(Type wanted)
    {
        lock (_unread) _unfound.Add(wanted);
    }

    /// <summary>Everything of a kind that was read: assets, and objects and components of templates and scenes.</summary>
    public IEnumerable<T> All<T>() where T : class
    {
        // Rules ask inside their loops, and there are some hundred thousand places.
        if (_byKind.TryGetValue(typeof(T), out var known) && known.Places == Places.Count) return (T[])known.Found;
        T[] found = [.. Places.Keys.OfType<T>()];
        _byKind[typeof(T)] = (Places.Count, found);
        return found;
    }

    /// <summary>Checks a part of something: what it tells without a place is about that part.</summary>
    public void Check(object about, Action<Report> check)
    {
        var outer = _about;
        _about = about;
        try
        {
            check(this);
        }
        catch (Exception e)
        {
            // A check may stumble over a value that could not be read, or that is missing. That has been told, or will be.
            _stumbled ??= ExceptionDispatchInfo.Capture(e);
        }
        finally
        {
            _about = outer;
        }
    }

    /// <summary>Path below <c>content</c> of the file in which it stands; none for what was not read.</summary>
    public string? FileOf(object about) => Places.GetValueOrDefault(about)?.File.Path;

    /// <summary>It stands in a template that others copy. What it lacks they may add, and each of them is checked.</summary>
    public bool IsCopied(object about)
    {
        if (_copied.Places != Places.Count)
            _copied = (Places.Count, Places.Values.Select(place => place["template"]?.Text).OfType<string>().ToHashSet());
        return FileOf(about) is { } file && file.StartsWith("templates/", StringComparison.Ordinal)
            && _copied.Templates.Contains(ContentFiles.NameOf(file));
    }

    internal void Add(Fault fault, bool ofSyntax = false)
    {
        lock (_faults)
        {
            _faults.Add(fault);
            if (ofSyntax) _syntaxFaults.Add(fault);
        }
    }

    internal void ThrowFaults()
    {
        if (_faults.Count > 0) throw new ContentException(Faults);
        ThrowStumble();
    }

    /// <summary>A check has broken off, and nobody has told why.</summary>
    internal void ThrowStumble()
    {
        if (_faults.Count == 0) _stumbled?.Throw();
    }
}
