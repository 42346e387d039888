/*
 * Holds the challenge in play as a live reference and turns it into a GUID record for the save and
 * back. Loading, saving and resetting go through one runtime object that is never replaced, so
 * whoever keeps RuntimeData sees each change.
 */
namespace Ostrel.Core;

/// <summary>Which challenge is being played; none in an ordinary game. Saved, so that a continued game still knows.</summary>
public sealed class CurrentChallengeData : SavedAsset
{
    readonly CurrentChallengeRuntimeData _runtimeData = new();

    public CurrentChallengeRuntimeData RuntimeData => _runtimeData;

    public override string Serialize() => Records.Write(new CurrentChallengeRuntimeDataWrapper
    {
        Challenge = _runtimeData.Challenge != null ? _runtimeData.Challenge.Guid : "",
    });

    public override void Deserialize(string jsonData)
    {
        string? guid = Records.Read<CurrentChallengeRuntimeDataWrapper>(jsonData).Challenge;
        // Serialize writes "" for no challenge, and that comes back as null here. An id that
        // resolves to an object of another type also ends as null, through the cast.
        _runtimeData.Challenge = string.IsNullOrEmpty(guid) || _saveEvent == null
            ? null
            : _saveEvent.GetReferenceObjectByID(guid) as MurrelKovrel.Challenge;
    }

    public override void ResetData() => _runtimeData.Challenge = null;

    protected override void WithoutChannel() { }

    protected override void Disable() => Unregister();
}

public sealed class CurrentChallengeRuntimeData
{
    MurrelKovrel.Challenge? _challenge;

    public MurrelKovrel.Challenge? Challenge { get => _challenge; set => _challenge = value; }
}

/// <summary>Save record: the challenge by its GUID.</summary>
public sealed class CurrentChallengeRuntimeDataWrapper
{
    public string? Challenge;
}
