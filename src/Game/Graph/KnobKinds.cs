/*
 * Tells ConnectionTypes which plain values knobs can carry. It finds these classes by reflection
 * and creates each without arguments, so a constructor parameter or a repeated ID makes its lookup
 * throw.
 */
using System.Collections;

namespace Ostrel.Tolvane;

// The kinds of knobs for plain values. Each has a class, identifier as knobs name it, type of the value, colour.

public sealed class FlowConnection() : ConnectionType(ID, null, 255, 255, 255) { public const string ID = "Flow"; }
public sealed class BoolConnection() : ConnectionType(ID, typeof(bool), 255, 105, 180) { public const string ID = "Bool"; }
public sealed class IntConnection() : ConnectionType(ID, typeof(int), 0, 150, 200) { public const string ID = "Int"; }
public sealed class FloatConnection() : ConnectionType(ID, typeof(float), 200, 200, 100) { public const string ID = "Float"; }
public sealed class StringConnection() : ConnectionType(ID, typeof(string), 0, 150, 0) { public const string ID = "String"; }
/// <summary>
/// KnobFit lets anything but flow into such an input before it looks up either kind.
/// </summary>
public sealed class ObjectConnection() : ConnectionType(ID, typeof(object), 150, 150, 150) { public const string ID = "Object"; }
public sealed class ListConnection() : ConnectionType(ID, typeof(IList), 120, 180, 250) { public const string ID = "CNE_List"; }
public sealed class LocalizeStringConnection() : ConnectionType(ID, typeof(LocalizedText), 0, 0, 150)
{
    /// <summary>
    /// A "String" input refuses this kind, since string cannot hold a LocalizedText.
    /// </summary>
    public const string ID = "LocalizedString";
}
