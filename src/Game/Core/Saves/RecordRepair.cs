using System.Text.Json.Nodes;

namespace Ostrel.Core;

/// <summary>Replaces one damaged field of a record, so that the other fields can be restored.</summary>
static class RecordRepair
{
    /// <summary>
    /// The record with the authored value in place of the damaged one, or without that field where the authored record has none.
    /// Null when that changes nothing.
    /// </summary>
    public static string? Mended(string record, RecordFieldException damage, string authored)
    {
        string field = (string)damage.Steps[^1];
        var root = JsonNode.Parse(record)!;
        if (Owner(root, damage) is not { } owner || !owner.ContainsKey(field)) return null;

        var replacement = Owner(JsonNode.Parse(authored), damage)?[field];
        if (replacement is null) owner.Remove(field);
        else if (JsonNode.DeepEquals(replacement, owner[field])) return null;
        else owner[field] = replacement.DeepClone();
        return root.ToJsonString();
    }

    static JsonObject? Owner(JsonNode? node, RecordFieldException damage)
    {
        foreach (object step in damage.Steps.SkipLast(1))
            node = (node, step) switch
            {
                (JsonObject map, string name) => map[name],
                (JsonArray list, int index) when index < list.Count => list[index],
                _ => null,
            };
        return node as JsonObject;
    }
}
