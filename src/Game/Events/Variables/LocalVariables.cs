namespace Ostrel.Tolvane;

// Belong to the graph of one event, which finds them again at its next run.

public class LocalBoolVariable() : AuthoredVariable<bool>("Local bool", BoolConnection.ID, "LocalBoolVar");
public class LocalIntVariable() : AuthoredVariable<int>("Local int ", IntConnection.ID, "LocalIntVar");
public class LocalFloatVariable() : AuthoredVariable<float>("Local float", FloatConnection.ID, "LocalFloatVar");
public class LocalCharacterVariable() : CharacterVariable("Local character", "LocalCharacterVar");
public class LocalItemVariable() : ItemVariable("Local item", "LocalItemVar");
