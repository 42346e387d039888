using System.Text.RegularExpressions;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A GUID names an asset in save files, so it is there, plain and unique.</summary>
sealed partial class GuidRule : ContentRule
{
    protected override void Check(Report report)
    {
        var owners = new Dictionary<string, OstrelDataAsset>();
        foreach (var asset in report.All<OstrelDataAsset>())
        {
            if (asset.Guid == "") report.Fault(asset, $"{asset.ObjectName} has no GUID.");
            else if (!Plain().IsMatch(asset.Guid))
                report.Fault(asset, $"The GUID \"{asset.Guid}\" may hold only letters, digits, \"_\" and \"-\".", "_guid");
            // So a file that was copied is at fault, and never the original.
            else if (asset is NodeCanvas and not NodeFunction && asset.Guid != asset.ObjectName)
                report.Fault(asset, $"The \"_guid\" of a graph is the name of its file: \"{asset.ObjectName}\".", "_guid");
            else if (!owners.TryAdd(asset.Guid, asset))
                report.Fault(asset, $"The GUID \"{asset.Guid}\" is already that of {owners[asset.Guid].AssetPath}.", "_guid");
        }
    }

    [GeneratedRegex("^[A-Za-z0-9_-]+\\z")]
    private static partial Regex Plain();
}
