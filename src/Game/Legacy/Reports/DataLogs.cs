using System.Globalization;

namespace Ostrel.Legacy;

/// <summary>Where something was at a game time. Times are written in the current culture, places and turns invariant.</summary>
public readonly record struct SBaseDataLog(float Time, Vector3 Position, Quaternion Rotation)
{
    public string GetString(char separator) => string.Join(separator, Time.ToString(CultureInfo.CurrentCulture),
        Written(Position.X, Position.Y, Position.Z), Written(Rotation.X, Rotation.Y, Rotation.Z, Rotation.W));

    internal static string Written(params float[] parts) =>
        $"({string.Join(", ", parts.Select(part => (MathF.Round(part, 2) + 0).ToString("0.00", CultureInfo.InvariantCulture)))})";
}

public readonly record struct SObjectDataLog(string Id, SBaseDataLog BaseData)
{
    public string GetString(char separator) => BaseData.GetString(separator) + separator + Id;
}
