using System.Collections;
using Threnwick;

namespace Ostrel.Tolvane;

// One line each: class, identifier as knobs name it, type of the value, colour.

public sealed class FlowConnection() : ConnectionType(ID, null, 255, 255, 255) { public const string ID = "Flow"; }
public sealed class BoolConnection() : ConnectionType(ID, typeof(bool), 255, 105, 180) { public const string ID = "Bool"; }
public sealed class IntConnection() : ConnectionType(ID, typeof(int), 0, 150, 200) { public const string ID = "Int"; }
public sealed class FloatConnection() : ConnectionType(ID, typeof(float), 200, 200, 100) { public const string ID = "Float"; }
public sealed class StringConnection() : ConnectionType(ID, typeof(string), 0, 150, 0) { public const string ID = "String"; }
public sealed class ObjectConnection() : ConnectionType(ID, typeof(object), 150, 150, 150) { public const string ID = "Object"; }
public sealed class ListConnection() : ConnectionType(ID, typeof(IList), 120, 180, 250) { public const string ID = "CNE_List"; }
public sealed class FunctionConnection() : ConnectionType(ID, typeof(NodeFunction), 30, 30, 30) { public const string ID = "NodeFunction"; }
public sealed class TolvaneEventConnection() : ConnectionType(ID, typeof(TolvaneEvent), 200, 100, 200) { public const string ID = "TolvaneEvent"; }
public sealed class SurvivalEventConnection() : ConnectionType(ID, typeof(SurvivalEvent), 200, 100, 200) { public const string ID = "SurvivalEvent"; }
public sealed class ExpeditionEventConnection() : ConnectionType(ID, typeof(ExpeditionEvent), 100, 100, 200) { public const string ID = "ExpeditionEvent"; }
