using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Sharing;

/// <summary>What the image host answers to an upload. The game only uses the link.</summary>
public sealed class ImgurUploadResponse
{
    static readonly JsonSerializerOptions ByFields = new() { IncludeFields = true };

    public Data? data;
    public bool success;
    public int status;

    public sealed class Data
    {
        public string? id, title, description, type, vote, section, account_url, ad_url, deletehash, name, link;
        public int datetime, width, height, size, views, bandwidth, account_id, ad_type;
        public bool animated, is_ad, is_most_viral, has_sound, in_gallery;
        public bool? favorite, nsfw;
        public List<string> tags = [];
    }

    /// <summary>Members that are null count as missing. Raises when the text is no such reply.</summary>
    internal static ImgurUploadResponse Parse(string text)
    {
        if (JsonNode.Parse(text) is not JsonObject reply) throw new JsonException("The reply is no object.");
        foreach (var part in new[] { reply, reply["data"] }.OfType<JsonObject>())
            foreach (var member in part.Where(member => member.Value is null).ToList()) part.Remove(member.Key);
        return reply.Deserialize<ImgurUploadResponse>(ByFields)!;
    }
}
