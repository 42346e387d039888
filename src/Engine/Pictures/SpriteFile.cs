using System.Globalization;
using System.Xml;
using SkiaSharp;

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
internal sealed class SpriteFile(ContentFiles files, string path)
{
    readonly Lazy<Head> _head = new(() => ReadHead(files, path));
    bool _isSound;

    /// <summary>What the root element says, or why it cannot be used.</summary>
    sealed record Head(Vector2 Size, Vector2 Pivot, Border Border, string Grain, Fault? Fault);

    /// <summary>Below the content folder.</summary>
    public string Path => path;

    public Vector2 Size => _head.Value.Size;
    public Vector2 Pivot => _head.Value.Pivot;
    public Border Border => _head.Value.Border;
    public string Grain => _head.Value.Grain;

    /// <summary>Why the root element cannot be used, or null.</summary>
    public Fault? Fault => _head.Value.Fault;

    /// <summary>Reads the whole file.</summary>
    public Fault? FindFault()
    {
        if (Fault is not null || _isSound) return Fault;
        try
        {
            using var xml = XmlReader.Create(files.OpenText(path), SafeXml.Settings);
            var ids = new HashSet<string>();
            while (xml.Read())
                if (xml.GetAttribute("id") is { } id && !ids.Add(id))
                    return new("content/" + path, ((IXmlLineInfo)xml).LineNumber,
                        $"The id \"{id}\" is there twice, and the first shape would be painted in place of the second.");
            _isSound = true;
            return null;
        }
        catch (XmlException e)
        {
            return new("content/" + path, e.LineNumber, e.Message);
        }
    }

    public string Text() => files.Text(path);

    /// <summary>Paints the whole picture in exactly that many pixels and hands it over to be read; nobody has it afterwards.</summary>
    public void Paint(int width, int height, Action<SKBitmap> read)
    {
        var painted = files.Once(path, (width, height), () => SpritePainter.Paint(this, width, height));
        read(painted);
        if (!files.Keeps(path)) painted.Dispose();
    }

    static Head ReadHead(ContentFiles files, string path)
    {
        var middle = new Vector2(0.5f);
        try
        {
            using var xml = XmlReader.Create(files.OpenText(path), SafeXml.Settings);
            xml.MoveToContent();
            if (xml.LocalName != "svg") throw new XmlException("This is no SVG picture.");
            float[] view = Numbers(xml, "viewBox", 4)
                ?? throw new XmlException("The picture needs a viewBox of four numbers, or nobody knows its size.");
            if (view[2] <= 0 || view[3] <= 0) throw new XmlException("The viewBox has no size.");
            string grain = xml.GetAttribute("data-grain") ?? "";
            if (grain is not ("" or "paper" or "worn"))
                throw new XmlException($"There is no grain \"{grain}\", only \"paper\" and \"worn\".");
            return new(new(view[2], view[3]),
                Numbers(xml, "data-pivot", 2) is { } pivot ? new(pivot[0], pivot[1]) : middle,
                Numbers(xml, "data-border", 4) is { } border ? new(border[0], border[1], border[2], border[3]) : default, grain, null);
        }
        catch (XmlException e)
        {
            return new(new(100), middle, default, "", new("content/" + path, Math.Max(1, e.LineNumber), e.Message));
        }
    }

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
