/*
 * Checks the clients for the microblog, the image host and the log upload, mostly against
 * OutsideServices, a real server on this machine. Such a test opens the server, then a game on the
 * server's folder, whose config.json leads the clients back to it. A callback sets a result, and
 * the test lets the game go on until it is there. SignIn and Upload hold the steps that the film
 * tests share, and tie the server's clock to the game's. The remaining tests need no server: they
 * cover signing, addresses, showing a saved film and the order of SharePromise steps.
 */
using Ostrel.Legacy;
using Ostrel.Sharing;
using Ostrel.Tolvane.Menu;

namespace MurrelKovrel.Tests.Films;

public class ClientTests
{
    [Fact]
    public void Client_and_server_sign_the_published_example_alike()
    {
        // Both sides must reach this value by themselves, so that a signature refused by the test
        // server later on points to the request and not to the server's arithmetic.
        const string Expected = "tR3+Ty81lMeYAr/Fid0kMTYa/WM=", Address = "http://photos.example.net/photos";
        (string, string)[] query = [("file", "vacation.jpg"), ("size", "original")];
        // The signature closes the header, and its "+", "/" and "=" are percent-encoded there.
        Assert.EndsWith($"oauth_signature=\"{Uri.EscapeDataString(Expected)}\"",
            new OAuth("dpx95u4j0o4d8s18", "kd94hf93k423kf44", "nnpp935s01sl7vtp", "pfkkdhi9sl3r4s00")
                .Header(HttpMethod.Get, new(Address), query, "kltj2428dn5320fy", 1191242096));
        Assert.Equal(Expected, OutsideServices.Signature("GET", Address,
        [
            .. query, ("oauth_consumer_key", "dpx95u4j0o4d8s18"), ("oauth_token", "nnpp935s01sl7vtp"), ("oauth_nonce", "kltj2428dn5320fy"),
            ("oauth_timestamp", "1191242096"), ("oauth_signature_method", "HMAC-SHA1"), ("oauth_version", "1.0"),
        ], "kd94hf93k423kf44", "pfkkdhi9sl3r4s00"));
    }

    [Fact]
    public void Nonce_and_time_come_from_the_game()
    {
        using var game = TestGame.Open();
        game.Date = DateTimeOffset.FromUnixTimeSeconds(1700000000).LocalDateTime;
        game.Tick(0);
        // One roll for each of the two headers below. The nonce is the roll in hexadecimal, hence
        // "1E240".
        Dice.Script(0x1E240, 0x1E240);
        Assert.Equal("OAuth realm=\"Twitter API\",oauth_consumer_key=\"ck\",oauth_nonce=\"1E240\",oauth_signature_method=\"HMAC-SHA1\","
            + "oauth_timestamp=\"1700000000\",oauth_token=\"tk\",oauth_version=\"1.0\","
            + "oauth_signature=\"Uqwo8Wutms7gyzDdeU%2FXJZMTOWk%3D\"",
            new OAuth("ck", "cs", "tk", "ts").Header(HttpMethod.Post, new("https://api.example.test/1.1/statuses/update.json"),
                [("status", "Day 5: 10% left, é!"), ("media_ids", "42")]));
        // Without a token the key ends in an empty token secret, and the callback is signed like
        // any other field.
        Assert.EndsWith("\"oS%2BkfxxvQPzGW0goeCSFt3UGyyc%3D\"",
            new OAuth("ck", "cs").Header(HttpMethod.Post, new("https://api.example.test/oauth/request_token"),
                [("oauth_callback", "oob")]));
    }

    /// <summary>Through the older manager, which stands for both.</summary>
    static TwitterManager SignIn(TestGame game, OutsideServices services)
    {
        // The server checks timestamps and polling times, so it has to read the game's clock and
        // not the machine's.
        services.Now = () => game.Date;
        var manager = new SceneObject("Microblog").Add<TwitterManager>(one => one.Settings = Assets.Get<SettingsSO>("settings/record"));
        game.Tick();
        // Attached before LogIn, which leads to the request for the PIN. The blank and the line
        // break must be trimmed by the client, because the server compares the PIN exactly.
        manager.OnShowPINFieldRequested.Add(() => manager.EnterPin($" {OutsideServices.Pin}\n"));
        manager.LogIn();
        game.WaitUntil(() => manager.IsLoggedIn);
        return manager;
    }

    /// <summary>Time passes only while the client waits for it.</summary>
    static bool Upload(TestGame game, TwitterManager manager, byte[] film, List<float>? progress = null)
    {
        string path = Path.Combine(game.DataFolder, "film.gif");
        File.WriteAllBytes(path, film);
        var results = new List<bool>();
        var post = manager.PrepareTweetGIF(path);
        post.OnUploadFinished.Add(results.Add);
        post.OnUploadProgressChanged.Add(share => progress?.Add(share));
        var steps = post.Upload();
        // True until a timed wait is met, so that no game time passes before the first step.
        bool onTheLine = true;
        manager.Run(Watched());
        game.WaitUntil(() =>
        {
            // Game time moves by quarter seconds only during a timed wait. An answer that is slow
            // in real time therefore cannot shift the polling times that a test compares.
            if (!onTheLine) game.Tick(0.25);
            return results.Count > 0;
        });
        // Also fails when the end of the upload is reported more than once by then.
        return Assert.Single(results);

        IEnumerator<Wait> Watched()
        {
            while (steps.MoveNext())
            {
                // Set before the yield, since control then leaves for the game. The kind of wait
                // is told by comparing its type with that of a sample from Wait.Seconds.
                onTheLine = steps.Current.GetType() != Wait.Seconds(0).GetType();
                yield return steps.Current;
            }
        }
    }

    /// <summary>
    /// A segment holds at most 4 MiB, so 10 MiB go up as 4, 4 and 2. Progress before each one is
    /// 0.1 + 0.8 * sent / size: 0.1, then 0.1 + 0.8 * 0.4 = 0.42, then 0.74.
    /// </summary>
    [Theory]
    [InlineData(4 << 20, new[] { 4 << 20 }, new[] { 0.1f })]
    [InlineData(10 << 20, new[] { 4 << 20, 4 << 20, 2 << 20 }, new[] { 0.1f, 0.42f, 0.74f })]
    public void A_film_goes_up_in_segments_and_is_polled_for_when_the_service_says(int size, int[] segments, float[] before)
    {
        // Opened before the game and so disposed after it: the folder is deleted only when the
        // game has closed.
        using var services = new OutsideServices { Processing = [("pending", 2), ("in_progress", 5), ("succeeded", 0)] };
        using var game = TestGame.Open(dataFolder: services.Folder);
        byte[] film = new byte[size];
        new Random(1).NextBytes(film);
        var progress = new List<float>();

        Assert.True(Upload(game, SignIn(game, services), film, progress), string.Join(", ", services.Refused));

        Assert.Equal(segments, services.Segments.Select(segment => segment.Length));
        Assert.True(film.SequenceEqual(services.Segments.SelectMany(segment => segment)));
        Assert.Equal([0.05f, 0.1f, .. before, 0.9f, 1], progress, (a, b) => Math.Abs(a - b) < 0.001f);
        var finalized = services.Asked.Single(one => one.Step == "FINALIZE").At;
        // The finalize asks for 2 seconds, and the poll at 2 asks for 5 more, so the next comes at
        // 7 and hears of success.
        Assert.Equal([2, 7], services.Asked.Where(one => one.Step == "STATUS").Select(one => (one.At - finalized).TotalSeconds));
    }

    /// <summary>
    /// An answer is three digits of status and then the body. Codes 89 and 32 at INIT sign the
    /// player out, even under status 200; code 88 does not, nor does 89 at FINALIZE. The last row
    /// has no fault, but its processing stays pending.
    /// </summary>
    [Theory]
    [InlineData("INIT", """401{"errors":[{"code":89}]}""", false)]
    [InlineData("INIT", """200{"errors":[{"code":32}],"media_id_string":"42"}""", false)]
    [InlineData("INIT", """403{"errors":[{"code":88}]}""", true)]
    [InlineData("INIT", "200 no JSON", true)]
    [InlineData("APPEND", "200<error>Too heavy</error>", true)]
    [InlineData("FINALIZE", """401{"errors":[{"code":89}]}""", true)]
    [InlineData("FINALIZE", "200{}", true)]
    [InlineData("STATUS", """200{"media_id_string":"42","processing_info":{"state":"failed"}}""", true)]
    [InlineData("", "", true)]
    public void A_refusal_is_a_failure_whatever_its_status_and_some_sign_the_player_out(string step, string answer, bool staysIn)
    {
        using var services = new OutsideServices { Fault = (step, answer), Processing = [("pending", 0)] };
        using var game = TestGame.Open(dataFolder: services.Folder);
        var manager = SignIn(game, services);
        Assert.False(Upload(game, manager, [1, 2, 3]));
        Assert.Equal(staysIn, manager.IsLoggedIn);
        Assert.Equal(staysIn, manager.Settings.runtimeData.TWITTER_USER_TOKEN.Length > 0);
        // Endless "pending" is given up after 60 polls, a failed state ends at the first, and a
        // refusal at an earlier step leaves nothing to poll for.
        Assert.Equal(step switch { "" => 60, "STATUS" => 1, _ => 0 }, services.Count("STATUS"));
    }

    [Fact]
    public void A_post_has_at_most_140_characters()
    {
        using var services = new OutsideServices();
        using var game = TestGame.Open(dataFolder: services.Folder);
        var manager = SignIn(game, services);
        // The valid length comes last, so its arrival shows that the other two were passed over.
        // As "é" takes two bytes in UTF-8, 140 of them pass only if characters are counted.
        foreach (int length in new[] { 0, 141, 140 }) manager.PostTweet(new('é', length));
        game.WaitUntil(() => services.Count("update.json") > 0);
        Assert.Equal([new('é', 140)], services.Posts);
        // Two requests for signing in and one for the post: the lengths 0 and 141 never reached
        // the network.
        Assert.Equal(3, game.Requests);
    }

    [Theory]
    [InlineData("update.json")]
    [InlineData("image")]
    [InlineData("logs")]
    public void What_the_service_has_not_taken_itself_is_not_sent(string step)
    {
        using var services = new OutsideServices();
        using var game = TestGame.Open(dataFolder: services.Folder);
        var sender = new SceneObject("Sender").Add<TwitterManager>(one => one.Settings = Assets.Get<SettingsSO>("settings/record"));
        game.Tick();
        // Still valid JSON, since only blanks follow the braces, so its length is the one thing to
        // refuse it for.
        string log = Path.Combine(Files.Data, "log.txt"), tooLong = "200{}" + new string(' ', 1 << 20);
        foreach (string answer in new[] { "302", tooLong, "200{}" })
        {
            services.Fault = (step, answer);
            bool? sent = null;
            if (step == "update.json") sender.Run(API.PostTweet("Hello", "ck", "cs", new(), (posted, _) => sent = posted));
            else if (step == "image") new ImgurClient("id", "key").Upload("R0lG", (uploaded, _) => App.Post(() => sent = uploaded), null);
            else
            {
                File.WriteAllText(log, "log");
                LogUpload.Start(log, [1], onlyAskTime: false);
                // Success shows in the log file having been deleted, which is why each round
                // writes it anew.
                LogUpload.Running.ContinueWith(_ => App.Post(() => sent = !File.Exists(log)), TaskScheduler.Default);
            }
            game.WaitUntil(() => sent is not null);
            // The first halves are equal by construction and only tell, in a failure, which answer
            // was meant. The overlong answer also starts with "200" but differs from "200{}", so
            // false is expected for it.
            Assert.Equal((answer[..3], answer == "200{}"), (answer[..3], sent));
        }
        // The page behind the redirect would answer "200{}", so a client that followed it would
        // believe itself served.
        Assert.Equal(0, services.Count("sign-in"));
    }

    [Theory]
    [InlineData("""{"id_str":"7"}""", true)]
    [InlineData("""{"errors":[{"code":187,"message":"Status is a duplicate."}]}""", false)]
    public void A_post_that_the_service_refuses_in_its_answer_is_not_posted(string answer, bool isPosted)
    {
        // Both answers come with status 200, so only the body can tell the client that the post
        // was refused.
        using var services = new OutsideServices { Fault = ("update.json", "200" + answer) };
        using var game = TestGame.Open(dataFolder: services.Folder);
        var sender = new SceneObject("Sender").Add<TwitterManager>(one => one.Settings = Assets.Get<SettingsSO>("settings/record"));
        game.Tick();
        bool? posted = null;
        sender.Run(API.PostTweet("Hello", "ck", "cs", new(), (success, _) => posted = success));
        game.WaitUntil(() => posted is not null);
        Assert.Equal(isPosted, posted);
    }

    [Fact]
    public void A_reply_of_nothing_but_errors_does_not_hold_up_the_game()
    {
        // 149,000 tags of 7 characters make 1,043,000, just below 1 << 20. None is closed, so a
        // parser would meet them nested ever deeper.
        using var services = new OutsideServices { Fault = ("update.json", "200" + string.Concat(Enumerable.Repeat("<error>", 149_000))) };
        using var game = TestGame.Open(dataFolder: services.Folder);
        var sender = SignIn(game, services);
        var watch = System.Diagnostics.Stopwatch.StartNew();
        sender.PostTweet("Hello");
        game.WaitUntil(() => game.Log.Any(line => line.Text == "OnPostTweet - failed."));
        // Measured in real time, because the game's clock would not show a stall.
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 5);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_screenshot_goes_to_the_image_host_unless_nobody_has_signed_its_certificate(bool unsigned)
    {
        using var services = new OutsideServices(unsigned);
        using var game = TestGame.Open(dataFolder: services.Folder);
        string old = Path.Combine(services.Folder, "Screenshots", "now.png");
        // An older file under the same name has to go in both cases, and the wait below ends only
        // when it has.
        Files.Write(old, "An older one"u8);
        using var client = new ImgurClient(SharingSettings.Key("imageHostClientId"), SharingSettings.Key("imageHostGatewayKey"));
        bool? success = null;
        client.OnImageUploaded += (_, e) => App.Post(() => success = e.success);
        client.TakeAndUploadScreenshot("now.png", true);
        game.WaitUntil(() => success is not null && !File.Exists(old));
        // The title stays empty when the connection is refused, as the server then never gets to
        // store a picture.
        Assert.Equal((!unsigned, unsigned ? "" : "Tolvane!"), (success, services.Image.Title));
    }

    [Theory]
    [InlineData("https://pictures.test/3/image", true)]
    [InlineData("http://localhost:8080/3/image", true)]
    [InlineData("http://pictures.test/3/image", false)]
    [InlineData("file:///etc/passwd", false)]
    public void An_address_is_https_or_on_this_machine(string address, bool usable)
    {
        // Written while the game is being prepared, so that the address is in place when it opens.
        using var game = TestGame.Open(prepare: engine =>
            File.WriteAllText(Path.Combine(engine.Settings.DataFolder!, "config.json"), $$"""{ "makerPage": "{{address}}" }"""));
        Assert.Equal(usable, SharingSettings.OpenPage("makerPage"));
    }

    [Theory]
    [InlineData(Platform.Windows, "explorer.exe")]
    [InlineData(Platform.MacOS, "open")]
    [InlineData(Platform.Android, null)]
    public void Keeping_a_film_always_tells_how_it_went(Platform platform, string? started)
    {
        using var game = TestGame.Open();
        App.Platform = platform;
        string film = Path.Combine(Files.Data, "a b.gif");
        File.WriteAllText(film, "");
        var told = new List<bool>();
        // The step of the loop takes the programs away after the first round, so the second must
        // report failure on every platform.
        for (int i = 0; i < 2; i++, game.MissingPrograms.UnionWith(["explorer.exe", "open"]))
            OpenFileLocation.Open(film, () => told.Add(true), () => told.Add(false));
        Assert.Equal([started is not null, false], told);
        // SingleOrDefault throws at a second entry, so this also shows that the round without
        // programs started nothing.
        Assert.Equal(started, game.Programs.Select(one => one.Program).SingleOrDefault());
    }

    [Fact]
    public void A_step_starts_behind_all_that_it_requires_and_fails_with_the_first()
    {
        foreach (bool success in new[] { true, false })
        {
            int begun = 0;
            SharePromise a = new(), b = new(), last = new(_ => begun++);
            last.Require(a);
            last.Require(b);
            a.Resolve(success);
            // With a resolved well, the last step still waits for b. With a failed, it is finished
            // at once, without having begun and without waiting for b.
            Assert.Equal((0, !success, false), (begun, last.IsFinished, b.IsFinished));
            // Nothing is required by b, so processing it completes it. That starts the last step
            // only if a succeeded.
            b.Process();
            Assert.Equal(success ? 1 : 0, begun);
        }
    }
}
