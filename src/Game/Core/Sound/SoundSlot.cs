namespace Ostrel.Core;

/// <summary>
/// A role for a sound, such as the click of one kind of button. What plays it can be changed during the game and is saved
/// with the slot's channel.
/// </summary>
public sealed class SoundSlot : SavedAsset
{
    public const string SOUND_SLOT_PREFIX = "soundSlot";

    [Data] string _id = "";
    [Data, SoundEvent] string? _defaultSoundEventName;
    string? _soundEventName;

    /// <summary>Path of the sound that plays now.</summary>
    public string? SoundEventName { get => _soundEventName; set => _soundEventName = value; }

    public string? DefaultSoundEventName => _defaultSoundEventName;
    public override string GuidPrefix => SOUND_SLOT_PREFIX;

    /// <summary>Plays what the slot holds, if anything. It begins on the root object, so it outlives whatever has caused it.</summary>
    public void Play()
    {
        if (!string.IsNullOrEmpty(_soundEventName)) GameManager.Instance!.PlaySoundInvoke(Play(_soundEventName));
    }

    static IEnumerator<Wait> Play(string sound)
    {
        AudioManager.PlaySound(sound, 1, 1, 0);
        yield return Wait.Frame;
    }

    public void ResetToDefaultState() => _soundEventName = _defaultSoundEventName;

    public override void ResetData() => ResetToDefaultState();

    public override string Serialize() => Records.Write(new StringWrapper { Value = _soundEventName });

    public override void Deserialize(string jsonData) => _soundEventName = Records.Read<StringWrapper>(jsonData).Value;

    protected override void WithoutChannel()
    {
        Log.Info($"Sound slot {ObjectName} has not set Save Event", this);
        ResetData();
    }

    /// <summary>Slots are equal by GUID.</summary>
    public override bool Equals(object? obj) => obj is SoundSlot other && other.Guid == Guid;

    public override int GetHashCode() => Guid.GetHashCode(StringComparison.Ordinal);

    public override string ToString() => Guid;
}
