using System.Globalization;
using System.Xml;

namespace Murrel;

/// <summary>
/// The SVG file of a sprite. Its root element also tells what the game needs to know:
/// <code>
/// viewBox="0 0 200 240"      size, 100 units to one world unit
/// data-pivot="0.5 0"         point at the object's place, as shares from the lower left corner; the middle unless given
/// data-border="20 20 20 20"  edges that keep their width when stretched: left, bottom, right, top
/// data-grain="paper"         paper or worn metal over the finished picture
/// </code>
/// </summary>
internal sealed class SpriteFile
{
    readonly ContentFiles _files;
    bool _isSound;

    public SpriteFile(ContentFiles files, string path)
    {
        _files = files;
        Path = path;
        try
        {
            using var xml = XmlReader.Create(new StringReader(files.Text(path)), SafeXml.Settings);
            xml.MoveToContent();
            if (xml.LocalName != "svg") throw new XmlException("This is no SVG picture.");
            float[] view = Numbers(xml, "viewBox", 4)
                ?? throw new XmlException("The picture needs a viewBox of four numbers, or nobody knows its size.");
            Size = new(view[2], view[3]);
            if (Size.X <= 0 || Size.Y <= 0) throw new XmlException("The viewBox has no size.");
            if (Numbers(xml, "data-pivot", 2) is { } pivot) Pivot = new(pivot[0], pivot[1]);
            if (Numbers(xml, "data-border", 4) is { } border) Border = new(border[0], border[1], border[2], border[3]);
            Grain = xml.GetAttribute("data-grain") ?? "";
            if (Grain is not ("" or "paper" or "worn"))
                throw new XmlException($"There is no grain \"{Grain}\", only \"paper\" and \"worn\".");
        }
        catch (XmlException e)
        {
            Fault = new(Told, Math.Max(1, e.LineNumber), e.Message);
        }
    }

    /// <summary>Below the content folder.</summary>
    public string Path { get; }

    string Told => "content/" + Path;

    public Vector2 Size { get; } = new(100, 100);
    public Vector2 Pivot { get; } = new(0.5f, 0.5f);
    public Border Border { get; }
    public string Grain { get; } = "";

    /// <summary>Why the root element cannot be used, or null.</summary>
    public Fault? Fault { get; }

    /// <summary>Reads the whole file.</summary>
    public Fault? FindFault()
    {
        if (Fault is not null || _isSound) return Fault;
        try
        {
            using var xml = XmlReader.Create(new StringReader(Text()), SafeXml.Settings);
            while (xml.Read()) { }
            _isSound = true;
            return null;
        }
        catch (XmlException e)
        {
            return new(Told, e.LineNumber, e.Message);
        }
    }

    public string Text() => _files.Text(Path);

    /// <summary>The whole picture in exactly that many pixels, four bytes each. The array may be shared: it is only to be read.</summary>
    public byte[] Pixels(int width, int height) => _files.Once(Path, (width, height), () =>
    {
        using var bitmap = SpritePainter.Paint(this, width, height);
        return Texture.Pixels(bitmap);
    });

    static float[]? Numbers(XmlReader xml, string attribute, int count)
    {
        if (xml.GetAttribute(attribute) is not { } text) return null;
        string[] parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[count];
        if (parts.Length != count) throw Wrong();
        for (int i = 0; i < count; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i])) throw Wrong();
        return numbers;

        XmlException Wrong() => new($"{attribute} needs {count} numbers, not \"{text}\".", null, ((IXmlLineInfo)xml).LineNumber, 1);
    }
}
