namespace Ostrel.MurrelKovrel;

/// <summary>A place for one sound that waits for the end of the day. Empty without an event name.</summary>
public class CurrentSoundToPlay : SavedAsset
{
    CurrentSoundToPlayWrapper _sound = new();

    public string EventName { get => _sound.EventName; set => _sound.EventName = value; }

    /// <summary>Another sound needs at least as much to take the place.</summary>
    public int EventPriority { get => _sound.EventPriority; set => _sound.EventPriority = value; }
    public float Volume { get => _sound.Volume; set => _sound.Volume = value; }

    /// <summary>Kept with the sound, and not heard.</summary>
    public float Pan { get => _sound.Pan; set => _sound.Pan = value; }
    public float Pitch { get => _sound.Pitch; set => _sound.Pitch = value; }

    /// <summary>Seconds that it comes later, if <see cref="OffsetCheck"/> says so.</summary>
    public int Offset { get => _sound.Offset; set => _sound.Offset = value; }
    public bool OffsetCheck { get => _sound.OffsetCheck; set => _sound.OffsetCheck = value; }

    public override string Serialize() => Records.Write(_sound);
    public override void Deserialize(string jsonData) => _sound = Records.Read<CurrentSoundToPlayWrapper>(jsonData);
    public override void ResetData() => _sound = new();

    protected override void WithoutChannel() => Log.Info($"{ObjectName} has not set Save Event", this);
}

/// <summary>The sound that waits, as it is saved.</summary>
public sealed class CurrentSoundToPlayWrapper
{
    public string EventName = "";
    public int EventPriority = -1;
    public float Volume = 0.5f;
    public float Pan;
    public float Pitch;
    public int Offset;
    public bool OffsetCheck;
}
