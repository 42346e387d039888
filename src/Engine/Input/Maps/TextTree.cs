/*
 * Holds a named tree of texts and writes or reads it in two forms. In JSON each tree is an object
 * with its name under "is", its texts as properties and its children in the array "holds"; in XML
 * it is an element with attributes and child elements. Those two JSON names are therefore not free
 * as keys. The public Read picks the form and hands over to a private recursive Read for each.
 */
using System.Text;
using System.Text.Json;
using System.Xml;

namespace Murrel;

/// <summary>
/// Names with texts and further trees below: what input data is turned into before it becomes JSON or XML, and after it.
/// </summary>
internal sealed class TextTree(string name)
{
    /// <summary>
    /// Limits nesting when reading. JSON gets twice the number, as each level opens both an object
    /// and its "holds" array.
    /// </summary>
    const int Deepest = 8;

    readonly Dictionary<string, string> _values = [];

    public string Name => name;

    public List<TextTree> Below { get; } = [];

    public string? this[string key]
    {
        get => _values.GetValueOrDefault(key);
        // A null is kept as an empty text, so that null from the getter means the key is missing.
        set => _values[key] = value ?? "";
    }

    public string ToJson()
    {
        using var stream = new MemoryStream();
        // The writer buffers, so it must be disposed before the stream is read.
        using (var json = new Utf8JsonWriter(stream)) Write(json);
        return Encoding.UTF8.GetString(stream.ToArray());
    }

    public string ToXml()
    {
        var text = new StringBuilder();
        using (var xml = XmlWriter.Create(text, new() { OmitXmlDeclaration = true, CheckCharacters = false })) Write(xml);
        return text.ToString();
    }

    /// <summary>Reads either form. Null for anything that is neither.</summary>
    public static TextTree? Read(string text)
    {
        try
        {
            if (!text.TrimStart().StartsWith('<'))
            {
                using var json = JsonDocument.Parse(text, new() { MaxDepth = 2 * Deepest });
                return Read(json.RootElement);
            }
            using var xml = XmlReader.Create(new StringReader(text), new()
            {
                DtdProcessing = DtdProcessing.Prohibit,
                XmlResolver = null,
                CheckCharacters = false,
                IgnoreWhitespace = true,
            });
            xml.MoveToContent();
            return Read(xml, 0);
        }
        catch (Exception e) when (e is JsonException or XmlException or InvalidOperationException or KeyNotFoundException)
        {
            // JsonElement raises InvalidOperationException for a value of the wrong kind, such as
            // a number where text belongs, and KeyNotFoundException when "is" is missing.
            return null;
        }
    }

    void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        json.WriteString("is", name);
        foreach (var (key, value) in _values) json.WriteString(key, value);
        if (Below.Count > 0)
        {
            json.WriteStartArray("holds");
            foreach (var tree in Below) tree.Write(json);
            json.WriteEndArray();
        }
        json.WriteEndObject();
    }

    static TextTree Read(JsonElement json)
    {
        var tree = new TextTree(json.GetProperty("is").GetString() ?? "");
        foreach (var item in json.EnumerateObject())
        {
            if (item.Name == "holds") tree.Below.AddRange(item.Value.EnumerateArray().Select(Read));
            else if (item.Name != "is") tree[item.Name] = item.Value.GetString();
        }
        return tree;
    }

    void Write(XmlWriter xml)
    {
        xml.WriteStartElement(name);
        foreach (var (key, value) in _values) xml.WriteAttributeString(key, value);
        foreach (var tree in Below) tree.Write(xml);
        xml.WriteEndElement();
    }

    static TextTree Read(XmlReader xml, int depth)
    {
        if (depth > Deepest) throw new XmlException("Too deep.");
        var tree = new TextTree(xml.Name);
        // Must be asked before moving to the attributes, where it no longer tells about the
        // element. An element like <axis/> has no end tag, so reading on would use up its
        // parent's.
        bool empty = xml.IsEmptyElement;
        while (xml.MoveToNextAttribute()) tree[xml.Name] = xml.Value;
        // Each child reads up to its own end tag, so the next end tag met here is this element's.
        while (!empty && xml.Read() && xml.NodeType != XmlNodeType.EndElement)
            if (xml.NodeType == XmlNodeType.Element) tree.Below.Add(Read(xml, depth + 1));
        return tree;
    }
}
