namespace Murrel;

/// <summary>
/// The templates by their names. Most belong to places that a player enters later or never, so each is read and built when something
/// first needs it. Any thread.
/// </summary>
internal sealed class Templates(Content content)
{
    readonly Dictionary<string, Template> _byName = new(StringComparer.OrdinalIgnoreCase);
    readonly Lock _building = new();

    /// <summary>The template that somebody has asked for, and after it those that it needs.</summary>
    readonly List<Template> _begun = [];
    Report? _report;

    public IEnumerable<string> Names => _byName.Values.Select(t => t.Name);

    /// <summary>Those that something has needed until now.</summary>
    public IEnumerable<Template> Built => _byName.Values.Where(t => t.Root != null);

    public void FindFiles()
    {
        foreach (string path in content.Files.In("templates", ".json"))
        {
            var template = new Template(path);
            if (!_byName.TryAdd(template.Name, template))
                content.Open(path).Root.Fault($"There is already a template \"{_byName[template.Name].Name}\".");
        }
    }

    /// <summary>The file of the template with that name, in whatever case; null when there is none.</summary>
    public string? FileOf(string name) => _byName.GetValueOrDefault(name)?.Path;

    /// <summary>
    /// Null when there is none. Raises a <see cref="ContentException"/> when something is wrong in it, unless all faults of the content
    /// are being collected.
    /// </summary>
    public Template? Find(string name)
    {
        if (!_byName.TryGetValue(name, out var template) || template.Name != name) return null;
        if (template.Whole) return template;
        lock (_building)
            // What is being built finds itself and the others half built.
            if (!template.Whole && !_begun.Contains(template)) Build(template);
        return template;
    }

    void Build(Template template)
    {
        bool asked = _begun.Count == 0;
        var report = _report ??= content.LateReport();
        _begun.Add(template);
        try
        {
            template.Shape(new(content, template.Path, report));
            if (!asked) return;
            for (int i = 0; i < _begun.Count; i++) _begun[i].Fill();
            content.Tell(report);
            foreach (var built in _begun) built.Whole = true;
        }
        finally
        {
            if (asked)
            {
                _begun.Clear();
                _report = null;
            }
        }
    }
}
