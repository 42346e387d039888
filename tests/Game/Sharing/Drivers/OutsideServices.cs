/*
 * Runs a web server on a free local port that plays the image host and the microblog, and writes a
 * config.json that leads the game to it. Serve works out the step of a request and answers with
 * the fault set for it, or else lets Judge decide. Judge hands the request to ImageHost or
 * Microblog, where Need throws to refuse it. Microblog has Authorise check the signature before it
 * looks at the step, and keeps the state of a single upload between requests. Judge's lock lets
 * one request at a time touch that state, while Asked and Refused record what happened for the
 * tests.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace MurrelKovrel.Tests.Films;

/// <summary>
/// The image host and the microblog as one real server on this machine, with a player's folder that is connected to it. It shares no
/// code with the game's clients, and refuses what a real service refuses.
/// </summary>
public sealed class OutsideServices : IDisposable
{
    /// <summary>
    /// The blank, the "&amp;" and the angle brackets in the link need escaping wherever it is put
    /// into an address or markup.
    /// </summary>
    public const string Pin = "4711093", Link = "https://pictures.test/a b.gif?x=1&y=<b>";

    /// <summary>
    /// The slash in the consumer secret matters: the signing key comes out right only if its parts
    /// are percent-encoded.
    /// </summary>
    const string ClientId = "0123456789abcde", GatewayKey = "gateway-key-77", ConsumerKey = "consumer-key-1",
        ConsumerSecret = "consumer/secret";
    const string RequestToken = "request-token-5", Token = "access-token-8", TokenSecret = "token-secret-3";

    public static readonly string[] Secrets = [ClientId, GatewayKey, ConsumerKey, ConsumerSecret, RequestToken, Token, TokenSecret, Pin];

    readonly WebApplication _server;
    /// <summary>
    /// Kept as long as the server lives, so a nonce is good for one request. It also serves as the
    /// lock for all the state of the services.
    /// </summary>
    readonly HashSet<string> _nonces = [];
    /// <summary>
    /// The size told at INIT, which the segments must add up to at FINALIZE.
    /// </summary>
    long _announced;
    /// <summary>
    /// The earliest time, by the clock in Now, at which a STATUS is accepted.
    /// </summary>
    DateTime _pollFrom;
    bool _mediaReady;

    /// <param name="unsigned">It speaks https, with a certificate that nobody has signed.</param>
    public OutsideServices(bool unsigned = false)
    {
        // The empty builder brings no server and no https of its own, so both are named below.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseKestrelHttpsConfiguration()
            .ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0, port =>
        {
            // The listener above asks for port 0, which lets the system pick a free one, so
            // several servers can run side by side.
            if (!unsigned) return;
            using var key = ECDsa.Create();
            port.UseHttps(new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256)
                .CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1)));
        }));
        _server = builder.Build();
        _server.Run(Serve);
        _server.StartAsync().Wait();
        // Read only after the start, when the port chosen by the system is known.
        string here = _server.Urls.Single();
        File.WriteAllText(Path.Combine(Folder, "config.json"), JsonSerializer.Serialize(new
        {
            imageHostEndpoint = here + "/3/image",
            imageHostCredits = here + "/3/credits",
            imageHostClientId = ClientId,
            imageHostGatewayKey = GatewayKey,
            socialFeedDialog = "https://social.test/dialog/feed",
            socialAppId = "123456789012345",
            socialHome = "https://social.test/",
            microblogApi = here,
            microblogUpload = here,
            microblogConsumerKey = ConsumerKey,
            microblogConsumerSecret = ConsumerSecret,
            playtestUpload = here + "/logs",
        }));
    }

    /// <summary>
    /// Created by the initializer, hence before the constructor's body writes config.json into it.
    /// </summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("murrel-").FullName;

    /// <summary>The game's clock.</summary>
    public Func<DateTime> Now { get; set; } = () => DateTime.Now;

    /// <summary>
    /// A step, and what it gets: "500", "dropped", "silence", "302" to a page that welcomes everybody, or a status and a body.
    /// </summary>
    public (string Step, string Answer) Fault { get; set; } = ("", "");

    /// <summary>What the finalize and the polls say, in turn. The last stays.</summary>
    public List<(string State, int Seconds)> Processing { get; set; } = [];

    /// <summary>
    /// Every request: "image", "credits", "request_token", "access_token", "INIT", "APPEND", "FINALIZE", "STATUS", "update.json".
    /// </summary>
    public ConcurrentQueue<(string Step, DateTime At)> Asked { get; } = new();

    public ConcurrentQueue<string> Refused { get; } = new();
    public (byte[] Bytes, string Title) Image { get; private set; } = ([], "");
    public List<byte[]> Segments { get; } = [];
    public List<string> Posts { get; } = [];

    /// <summary>By RFC 5849, from a request as it has arrived.</summary>
    public static string Signature(string method, string address, IEnumerable<(string Name, string Value)> all, string secret,
        string tokenSecret)
    {
        // Names and values are encoded first and then sorted by the bytes of the name. Equal names
        // keep the order in which they were given.
        var pairs = all.Select(one => (Name: Encode(one.Name), Value: Encode(one.Value))).OrderBy(one => one.Name, StringComparer.Ordinal);
        // The joined pairs are encoded a second time, so a blank is "%20" in a pair and "%2520" in
        // the text that is signed.
        string text = $"{method}&{Encode(address)}&{Encode(string.Join('&', pairs.Select(one => one.Name + "=" + one.Value)))}";
        // The "&" stands in the key even when there is no token secret yet.
        return Convert.ToBase64String(CryptographicOperations.HmacData(HashAlgorithmName.SHA1,
            Encoding.ASCII.GetBytes(Encode(secret) + "&" + Encode(tokenSecret)), Encoding.ASCII.GetBytes(text)));

        // Works on UTF-8 bytes, so "é" becomes "%C3%A9". Letters, digits and "-._~" stay as they
        // are.
        static string Encode(string value) => string.Concat(Encoding.UTF8.GetBytes(value)
            .Select(b => char.IsAsciiLetterOrDigit((char)b) || "-._~".Contains((char)b) ? $"{(char)b}" : $"%{b:X2}"));
    }

    public int Count(string step) => Asked.Count(one => one.Step == step);

    public void Dispose()
    {
        // The server stops first, so no request is being served when the folder goes.
        _server.DisposeAsync().AsTask().Wait();
        Directory.Delete(Folder, recursive: true);
    }

    async Task Serve(HttpContext call)
    {
        var request = call.Request;
        // A picture arrives as one Base64 field, which can exceed the default limit for a single
        // value.
        var form = request.HasFormContentType
            ? await request.ReadFormAsync(new FormOptions { ValueLengthLimit = int.MaxValue }, call.RequestAborted)
            : FormCollection.Empty;
        // Upload commands come in the form or, failing that, in the query. Other requests are
        // named by the end of their path: "/3/image" gives "image".
        string step = (string?)form["command"] ?? (string?)request.Query["command"] ?? Path.GetFileName(request.Path.Value!);
        string fault = Fault.Step == step ? Fault.Answer : step == "sign-in" ? "200{}" : "";
        // Read once, so that the time in Asked is the very time from which the next poll is
        // reckoned.
        var now = Now();
        string answer = fault.Length > 0 ? fault : Judge(request, form, step, now);
        // Recorded before the answer goes out, so whoever has an answer finds the request already
        // counted. Dropped and silent ones count too.
        Asked.Enqueue((step, now));
        // Neither "dropped" nor "silence" sends anything. Silence lasts until the client gives up,
        // and the continuation swallows the cancellation that this causes.
        if (answer == "dropped") call.Abort();
        else if (answer == "silence") await Task.Delay(Timeout.Infinite, call.RequestAborted).ContinueWith(_ => { }, TaskScheduler.Default);
        else
        {
            if (answer == "302") call.Response.Headers.Location = "/sign-in";
            // The first three characters are the status and the rest is the body, so "200{}" is
            // status 200 with "{}".
            call.Response.StatusCode = int.Parse(answer[..3], CultureInfo.InvariantCulture);
            // A careless service quotes what it was sent.
            await call.Response.WriteAsync(answer == "500" ? $"Cannot serve {request.Headers.Authorization}" : answer[3..]);
        }
    }

    string Judge(HttpRequest request, IFormCollection form, string step, DateTime now)
    {
        try
        {
            // Everything inside runs without awaiting, as a lock requires; the form has been read
            // before.
            lock (_nonces)
                return "200" + (step is "image" or "credits" ? ImageHost(request, form, step) : Microblog(request, form, step, now));
        }
        catch (InvalidDataException refusal)
        {
            // The reason goes only to the tests, while the client gets a bare 401.
            Refused.Enqueue($"{step}: {refusal.Message}");
            return "401";
        }
    }

    string ImageHost(HttpRequest request, IFormCollection form, string step)
    {
        Need(request.Headers.Authorization == "Client-ID " + ClientId && request.Headers["X-Mashape-Key"] == GatewayKey, "headers");
        if (step == "credits") return "{}";
        // Exactly these two fields, in this order.
        Need(form.Keys.SequenceEqual(["image", "title"]), "fields");
        byte[] bytes = Convert.FromBase64String(form["image"]!);
        // A PNG begins with one byte before its letters, hence the slice from 1.
        Need(bytes.AsSpan().StartsWith("GIF89a"u8) || bytes.AsSpan(1).StartsWith("PNG"u8), "no picture");
        Image = (bytes, form["title"]!);
        return JsonSerializer.Serialize(new { data = new { link = Link, account_id = (int?)null }, success = true, status = 200 });
    }

    string Microblog(HttpRequest request, IFormCollection form, string step, DateTime now)
    {
        var oauth = Authorise(request, form, step, now);
        switch (step)
        {
            case "request_token":
                // The callback has to come as a form field and not in the header.
                Need(form["oauth_callback"] == "oob" && !oauth.ContainsKey("oauth_callback"), "callback");
                return $"oauth_token={RequestToken}&oauth_token_secret=unused";
            case "access_token":
                Need(oauth.GetValueOrDefault("oauth_verifier") == Pin, "PIN");
                return $"oauth_token={Token}&oauth_token_secret={TokenSecret}&user_id=7&screen_name=trivet";
            case "INIT":
                // A new INIT discards the segments of the upload before it and makes the media
                // unusable until processing has succeeded.
                Need(form["media_type"] == "image/gif" && form["media_category"] == "tweet_gif", "kind");
                (_announced, _mediaReady) = (long.Parse(form["total_bytes"]!, CultureInfo.InvariantCulture), false);
                Segments.Clear();
                return """{"media_id_string":"42"}""";
            case "APPEND":
                // The index must equal the number of segments held, so 0, 1, 2 in turn; a gap or a
                // repetition is refused.
                Need(form["media_id"] == "42" && form["segment_index"] == $"{Segments.Count}", "order");
                Need(form.Files["media"] is { Length: > 0 and <= 4_194_304 }, "size");
                Segments.Add(new byte[form.Files["media"]!.Length]);
                form.Files["media"]!.OpenReadStream().ReadExactly(Segments[^1]);
                return "";
            case "FINALIZE" or "STATUS":
                // "too early" covers both: a poll before its time, and a finalize whose segments
                // do not add up to the announced size.
                Need(step == "STATUS" ? now >= _pollFrom : Segments.Sum(segment => segment.Length) == _announced, "too early");
                return Process(now);
            default:
                // A post without media passes. One with media needs the known id and finished
                // processing.
                Need(step == "update.json" && (!form.ContainsKey("media_ids") || form["media_ids"] == "42" && _mediaReady), "media");
                Posts.Add(form["status"]!);
                return "{}";
        }
    }

    string Process(DateTime now)
    {
        // Judged by the entry that is about to be told, so before it is removed. With nothing
        // listed, the media is ready at once.
        _mediaReady = Processing is [] or [("succeeded", _), ..];
        if (Processing is not [var (state, seconds), ..]) return """{"media_id_string":"42"}""";
        // The last entry stays and is told again at each further poll, so a lone "pending" never
        // ends.
        if (Processing.Count > 1) Processing.RemoveAt(0);
        // A hundredth of a second of tolerance: after "2 seconds", a poll is accepted from 1.99
        // on.
        _pollFrom = now.AddSeconds(seconds - 0.01);
        return JsonSerializer.Serialize(new { media_id_string = "42", processing_info = new { state, check_after_secs = seconds } });
    }

    Dictionary<string, string> Authorise(HttpRequest request, IFormCollection form, string step, DateTime now)
    {
        // Only fields directly behind a comma match, which leaves out the realm at the start of
        // the header.
        var oauth = Regex.Matches(request.Headers.Authorization.ToString(), ",(oauth_\\w+)=\"([^\"]*)\"")
            .ToDictionary(one => one.Groups[1].Value, one => Uri.UnescapeDataString(one.Groups[2].Value));
        // The signature is taken out, because it cannot be among the fields that it signs.
        Need(oauth.Remove("oauth_signature", out string? signature) && oauth["oauth_consumer_key"] == ConsumerKey, "header");
        // Each step must carry the token of its stage: none at first, then the request token, then
        // the access token.
        string? token = step switch { "request_token" => null, "access_token" => RequestToken, _ => Token };
        Need(oauth.GetValueOrDefault("oauth_token") == token, "token");
        // The query is signed in any case, but form fields only when URL-encoded; those of a
        // multipart form, such as a segment's, are left out.
        var fields = request.Query.Concat(request.ContentType == "application/x-www-form-urlencoded" ? form : FormCollection.Empty);
        // The address goes in without its query, whose fields are among the pairs. The token
        // secret counts only once the access token is in use.
        Need(signature == Signature(request.Method, $"{request.Scheme}://{request.Host}{request.Path}",
            [.. oauth.Select(one => (one.Key, one.Value)), .. fields.Select(one => (one.Key, one.Value.ToString()))], ConsumerSecret,
            token == Token ? TokenSecret : ""), "signature");
        // Checked after the signature, so a wrongly signed request does not use up its nonce.
        Need(_nonces.Add(oauth["oauth_nonce"]), "nonce");
        // The timestamp may be up to 299 seconds off in either direction.
        Need(Math.Abs(long.Parse(oauth["oauth_timestamp"], CultureInfo.InvariantCulture) - new DateTimeOffset(now).ToUnixTimeSeconds())
            < 300, "time");
        return oauth;
    }

    static void Need(bool holds, string what)
    {
        if (!holds) throw new InvalidDataException(what);
    }
}
