using System.Xml;

namespace Murrel;

/// <summary>Nothing outside the text is ever fetched.</summary>
internal static class SafeXml
{
    public static readonly XmlReaderSettings Settings = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        CloseInput = true,
    };
}
