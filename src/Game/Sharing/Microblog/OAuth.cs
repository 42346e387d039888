/*
 * Builds the OAuth 1.0a Authorization header and blanks credentials out of texts bound for the
 * log. The shorter Header draws a nonce and the time and passes them to the longer one, whose
 * result depends only on its input and the instance. Form also writes the query or body in
 * MicroblogRequest, so what is sent is encoded just as it was signed.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Ostrel.Sharing;

/// <summary>Who asks: the program, and the player once there is a token. Signs requests by OAuth 1.0a (RFC 5849).</summary>
sealed class OAuth(string consumerKey, string consumerSecret, string token = "", string tokenSecret = "", string verifier = "")
{
    /// <summary>The value of "Authorization" for a request with these parameters in its query or form.</summary>
    public string Header(HttpMethod method, Uri address, IEnumerable<(string Name, string Value)> parameters)
    {
        double now = Math.Round((Clock.Now.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);
        string nonce = Dice.Int(123400, int.MaxValue).ToString("X", CultureInfo.InvariantCulture);
        return Header(method, address, parameters, nonce, (long)now);
    }

    public string Header(HttpMethod method, Uri address, IEnumerable<(string Name, string Value)> parameters, string nonce, long time)
    {
        List<(string Name, string Value)> protocol =
        [
            ("oauth_consumer_key", consumerKey), ("oauth_nonce", nonce), ("oauth_signature_method", "HMAC-SHA1"),
            ("oauth_timestamp", time.ToString(CultureInfo.InvariantCulture)),
        ];
        // Empty values are left out altogether, since an empty parameter would be signed and sent
        // too.
        if (token.Length > 0) protocol.Add(("oauth_token", token));
        if (verifier.Length > 0) protocol.Add(("oauth_verifier", verifier));
        protocol.Add(("oauth_version", "1.0"));

        // Sorting is ordinal and by encoded name because the service rebuilds the same text to
        // check the signature. A field status with "a b" becomes status=a%20b here, and
        // status%3Da%2520b once encoded again below.
        string all = Form(protocol.Concat(parameters).OrderBy(one => Encode(one.Name), StringComparer.Ordinal));
        // Query and default port drop out; the query's fields are signed through the parameters
        // instead.
        string place = address.GetComponents(UriComponents.SchemeAndServer | UriComponents.Path, UriFormat.UriEscaped);
#pragma warning disable CA5350 // The protocol prescribes it.
        byte[] signature = HMACSHA1.HashData(Encoding.ASCII.GetBytes($"{Encode(consumerSecret)}&{Encode(tokenSecret)}"),
            Encoding.ASCII.GetBytes($"{method.Method}&{Encode(place)}&{Encode(all)}"));
#pragma warning restore CA5350
        // Added only after signing, since the signature cannot cover itself.
        protocol.Add(("oauth_signature", Convert.ToBase64String(signature)));
        return "OAuth realm=\"Twitter API\"" + string.Concat(protocol.Select(one => $",{one.Name}=\"{Encode(one.Value)}\""));
    }

    /// <summary>A text from outside as the log may have it.</summary>
    public string WithoutSecrets(string text, string header)
    {
        // The signature is the last quoted value, so splitting at the quotes leaves it last but
        // one, before the empty end. The header must hold at least one quote.
        string signature = header.Split('"')[^2];
        string[] secrets = [consumerKey, consumerSecret, token, tokenSecret, verifier, Uri.UnescapeDataString(signature)];
        // Longer secrets go first, or a short one inside a longer one would break it up and leave
        // the rest readable. Empty ones are dropped because Replace throws on them.
        return secrets.Concat(secrets.Select(Encode)).Append(header).Where(secret => secret.Length > 0)
            .OrderByDescending(secret => secret.Length)
            .Aggregate(text, (left, secret) => left.Replace(secret, "***", StringComparison.Ordinal));
    }

    public static string Form(IEnumerable<(string Name, string Value)> fields) =>
        string.Join('&', fields.Select(one => $"{Encode(one.Name)}={Encode(one.Value)}"));

    static string Encode(string text) => Uri.EscapeDataString(text);
}
