using System.Globalization;
using Ostrel.Legacy;

namespace Ostrel.MurrelKovrel;

// What older versions kept here: their save file, and the result of a game. The game itself fills none of it.
public sealed partial class GameSessionData
{
    const string OldSave = "/LastGame.sav";

    public ConclusionData Conclusion { get; } = new();
    public string[] CollectedItems { get; set; } = [];
    public int TotalCollectedItems => CollectedItems.Length;
    public List<string> RemainingItems { get; set; } = [];
    public List<string> ReportedItems { get; set; } = [];
    public List<string> DamagedItems { get; } = [];
    public List<string> ShelterStock { get; } = [];
    public List<string> SuitcaseStock { get; } = [];
    public int ShelterStockFood { get; }
    public int ShelterStockWater { get; }
    public string Surname { get; set; } = "";
    public string MajorCharName { get; set; } = "";
    public string MinorChar1Name { get; set; } = "";
    public string MinorChar2Name { get; set; } = "";
    public string MinorChar3Name { get; set; } = "";
    public string CustomEventsPath { get; set; } = "";
    public bool GotToBunker { get; set; }
    public bool Alive { get; set; }
    public bool Loaded { get; set; }
    public bool ToLoad { get; set => (field, Loaded) = (value, true); }
    public int DaysSurvived { get; set => field = Instance!.Conclusion.DaysSurvived = value; } = 1;
    public string DaysSurvivedStr => DaysSurvived.ToString(CultureInfo.InvariantCulture);

    public int GetCollectedItemCount(string name) => CollectedItems.Count(item => item == name);

    /// <summary>Whether the file, named with its leading slash, is missing or of the last version that wrote one.</summary>
    public bool ValidateSaveFile(bool deleteOnError, string fileName)
    {
        if (fileName.Length == 0 || !Files.Exists(Files.Data + fileName) || VersionOf(Files.Data + fileName) == Settings.SaveVersion)
            return true;
        if (deleteOnError) DeleteSavefile();
        return false;
    }

    /// <summary>False when there is none, or when it cannot be deleted; that is logged.</summary>
    public bool DeleteSavefile()
    {
        if (!Files.Exists(Files.Data + OldSave)) return false;
        try
        {
            Files.Delete(Files.Data + OldSave);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The old save file could not be deleted: {e.Message}", this);
            return false;
        }
    }

    /// <summary>
    /// The file is a stream of the runtime's binary formatter, whose root is one boxed integer. Only that exact form is recognised,
    /// so nothing in the file can make the program build an object.
    /// </summary>
    static int? VersionOf(string path)
    {
        const byte header = 0, classWithMembers = 4, primitive = 0, int32 = 8, end = 11;
        try
        {
            using var file = new BinaryReader(new MemoryStream(Files.Read(path)));
            if (file.ReadByte() != header) return null;
            var (root, _, major, minor) = (file.ReadInt32(), file.ReadInt32(), file.ReadInt32(), file.ReadInt32());
            bool isInteger = (major, minor) == (1, 0) && file.ReadByte() == classWithMembers && file.ReadInt32() == root
                && file.ReadString() == "System.Int32" && file.ReadInt32() == 1 && file.ReadString() == "m_value"
                && file.ReadByte() == primitive && file.ReadByte() == int32;
            if (!isInteger) return null;
            int version = file.ReadInt32();
            return file.ReadByte() == end ? version : null;
        }
        catch (Exception e) when (e is IOException or FormatException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
