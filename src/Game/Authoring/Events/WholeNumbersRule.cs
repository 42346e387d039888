using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// What a month counts is whole: days pass one by one, and events give and take whole units, since the journal tells no others.
/// </summary>
sealed class WholeNumbersRule : ContentRule
{
    /// <summary>On the ship weeks may pass at once.</summary>
    const string ShipFolder = "graphs/ship/";

    protected override void Check(Report report)
    {
        foreach (var node in report.All<NodeCanvas>().SelectMany(canvas => canvas.nodes))
        {
            if (node is SkipDaysNode && report.FileOf(node)?.StartsWith(ShipFolder, StringComparison.Ordinal) == false)
                report.Fault(node, $"Whatever waits for its day would be late. Days are skipped only in content/{ShipFolder}.");
            if (node is SupplyNode supply && AmountOf(supply) is var amount && amount != MathF.Truncate(amount))
                report.Fault(node,
                    FormattableString.Invariant($"\"{node.Id}\" changes a supply by {amount}, and the journal tells whole units."));
        }
    }

    /// <summary>As far as it is known before anything runs.</summary>
    static float AmountOf(SupplyNode node)
    {
        var input = node.Inputs.Find(one => one.Name == "Amount")!;
        if (input.Source is FloatNode constant) return constant.Value;
        return input.isConnected ? 0 : Convert.ToSingle(DataFields.Of(node.GetType()).Named("_amount")!.Get(node), null);
    }
}
