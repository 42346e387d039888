/*
 * Checks save channels against each other, against the store and against the version of a run,
 * then the ids of saveable objects. Channels must differ in their file tag and in their reference
 * list, and must be in the SaveEventList of the first StorageDataManager, if there is one.
 */
using System.Buffers;

namespace Ostrel.Core;

/// <summary>Channels that would write over each other or never be written, and ids that would spoil a file.</summary>
sealed class SaveChannelsRule : ContentRule
{
    const string RunTag = "Run";
    const int RunVersion = 4;

    static readonly SearchValues<char> Spoiling = SearchValues.Create(":{}");

    protected override void Check(Report report)
    {
        var channels = report.All<SaveEvent>().ToArray();
        // Case is ignored, so "Run" and "run" collide, as they would on a file system that ignores
        // case. The first channel keeps the tag, and each later one is at fault.
        foreach (var same in channels.GroupBy(channel => channel.DataTag, StringComparer.OrdinalIgnoreCase)
            .Where(group => group.Count() > 1))
            foreach (var channel in same.Skip(1))
                report.Fault(channel, $"The file \"{channel.DataTag}\" already belongs to {same.First().AssetPath}.", "_dataTag");
        // Channels without a list share nothing, so they are left out before the grouping.
        foreach (var same in channels.Where(channel => channel.ReferenceList != null).GroupBy(channel => channel.ReferenceList)
            .Where(group => group.Count() > 1))
            foreach (var channel in same.Skip(1))
                report.Fault(channel, $"{same.First().AssetPath} uses this list too, and empties it when it has been read.",
                    "_objectsReferenceList");

        var store = report.All<StorageDataManager>().FirstOrDefault();
        foreach (var channel in channels)
        {
            if (store != null && !store.SaveEventList.Contains(channel))
                report.Unnamed(channel, "No StorageDataManager has this channel in its SaveEventList.");
            if (channel.DataTag == RunTag && channel.WrittenVersion != RunVersion)
                report.Fault(channel, $"What is saved of a run is version {RunVersion}.", "_saveVersion");
        }

        // One of these characters anywhere in the id is enough for a fault.
        foreach (var saved in report.All<ISaveable>())
            if (saved.ID.AsSpan().ContainsAny(Spoiling))
                report.Fault(saved, $"\"{saved.ID}\" names it in save files, so it may not hold \":\", \"{{\" or \"}}\".");
    }
}
