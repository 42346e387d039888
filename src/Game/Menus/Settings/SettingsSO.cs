namespace Ostrel.Tolvane.Menu;

/// <summary>Holds the settings record. Until a file is read, the record in use is the authored one itself.</summary>
public sealed class SettingsSO : SavedAsset
{
    public GameSettings staticData = new();
    [NotSaved] public GameSettings runtimeData = new();

    public override string Serialize() => Records.Write(runtimeData);
    public override void Deserialize(string jsonData) => runtimeData = Records.Read<GameSettings>(jsonData);
    public override void ResetData() => runtimeData = staticData;
}
