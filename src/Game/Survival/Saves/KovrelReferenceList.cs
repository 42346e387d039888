/*
 * Extends the base registry with four more kinds of asset, all found by their Guid. Complete adds
 * further assets to these lists, and Build enters them in the shared look-up. Duplicate words the
 * error for an asset whose id is already taken.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>The registry of the run's file: every asset that a record in it can name.</summary>
public class KovrelReferenceList : SurvivalAssetRegistry
{
    public const string DUPLICATE_ID_ERROR_MESSAGE =
        "Duplicate ID was found in dictionary '{0}'. Object which was attempted to be added: '{1}'.";

    [Data] List<TextJournalGroupId> _textJournalGroupId = [];
    [Data] List<BaseActionCondition> _baseActionConditions = [];
    [Data] List<Challenge> _challenges = [];
    [Data] List<CurrentChallengeData> _currentChallengeData = [];

    public List<TextJournalGroupId> TextJournalGroupId => _textJournalGroupId;
    public List<BaseActionCondition> BaseActionConditions => _baseActionConditions;
    public List<Challenge> Challenges { get => _challenges; set => _challenges = value; }
    public List<CurrentChallengeData> CurrentChallengeData { get => _currentChallengeData; set => _currentChallengeData = value; }

    /// <summary>
    /// The base lists come first, so on a shared id their asset stays and the one listed here is
    /// refused. Each read makes new listings from the fields, so a list replaced through a setter
    /// counts from the next Build.
    /// </summary>
    protected internal override IEnumerable<Listing> Lists =>
    [
        .. base.Lists,
        List(_textJournalGroupId, one => one.Guid, Duplicate),
        List(_baseActionConditions, one => one.Guid, Duplicate),
        List(_challenges, one => one.Guid, Duplicate),
        List(_currentChallengeData, one => one.Guid, Duplicate),
    ];

    protected override string Duplicate(string key, OstrelDataAsset kept, OstrelDataAsset refused) =>
        DUPLICATE_ID_ERROR_MESSAGE.Replace("{0}", kept.ObjectName).Replace("{1}", refused.ObjectName);
}
