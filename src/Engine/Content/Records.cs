namespace Murrel;

/// <summary>
/// Plain records as JSON for save files: base-class fields first, names as they stand, enumerations as numbers, everything
/// outside ASCII and braces inside texts escaped.
/// </summary>
public static class Records
{
    public static string Write(object record) => throw new NotImplementedException();

    /// <summary>What the text lacks has its constructor's value.</summary>
    public static T Read<T>(string text) => throw new NotImplementedException();

    /// <summary>What the text lacks stays as it is.</summary>
    public static void Fill(object record, string text) => throw new NotImplementedException();
}
