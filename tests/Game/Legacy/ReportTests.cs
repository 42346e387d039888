/*
 * Tests the two ways by which the old stock sends something out: the complaint form, which mails,
 * and the playtest log, which is uploaded. Office runs a mail server on the loopback address with
 * the fault a case asks for, and its Desk notes logins and mails for the assertions. Uploads go to
 * a small web server from Serve or to a handler set on game.Web. Servers must be up before the
 * game opens, because Configure or the test itself writes their address into config.json.
 */
using System.Buffers;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using MimeKit;
using MurrelKovrel.Tests.Days;
using Ostrel.Legacy;
using Ostrel.MurrelKovrel.Scavenge;
using SmtpServer;
using SmtpServer.Authentication;
using SmtpServer.Protocol;
using SmtpServer.Storage;

namespace MurrelKovrel.Tests.Legacy;

public class ReportTests
{
    /// <summary>
    /// The accented letter tests the encoding. The line with a lone dot would end the message in
    /// SMTP if the sender did not escape it.
    /// </summary>
    const string Password = "open-sesame-9", Complaint = "Café\n.\nEnd";

    /// <summary>
    /// A null in the second place means that the mail goes out. Otherwise it is the reason the form
    /// shows before "Nothing was sent."
    /// </summary>
    [Theory]
    [InlineData("sound", null)]
    [InlineData("closed", "The office does not answer.")]
    [InlineData("silent", "The office does not answer.")]
    [InlineData("plain", "The line is not safe.")]
    [InlineData("untrusted", "The line is not safe.")]
    [InlineData("other password", "The office has refused it.")]
    [InlineData("unnamed", "No office is named in config.json.")]
    public void The_form_mails_the_complaint_or_says_why_not(string kind, string? said)
    {
        // Opened before the game, since its port goes into the configuration.
        using var office = new Office(kind);
        using var game = TestGame.Open("LegacyShelf", prepare: _ => Configure(new
        {
            mailHost = "127.0.0.1",
            mailPort = office.Port,
            mailUser = "clerk",
            mailPassword = Password,
            mailFrom = "form@office.test",
            mailTo = kind == "unnamed" ? "nobody" : "desk@office.test",
        }));
        // The certificate is self-signed, so the usual check refuses it. This lets in the office's
        // own certificate and no other, and the "untrusted" case keeps the usual check.
        if (kind != "untrusted") ReportMail.Trust = (_, shown, _, _) => office.Certificate.Equals(shown);
        // The silent office takes the connection and never speaks, so that case has to wait until
        // patience runs out. The others get a minute, so that a slow machine does not fail them.
        ReportMail.Patience = TimeSpan.FromSeconds(kind == "silent" ? 0.3 : 60);
        void Click(string name)
        {
            game.Hands.Click(Find.Named(name)!);
            game.Run(seconds: 0.3f);
        }

        // Opens the form, ticks two boxes and enters the text field. The boxes return as
        // [VISUALS][OTHER] in the subject.
        Array.ForEach(["Complaints", "It looks wrong", "Something else", "Complaint"], Click);
        foreach (var (number, line) in Complaint.Split('\n').Index())
        {
            // Line breaks are made with the Enter key, as a player would make them, and not typed
            // as characters.
            if (number > 0) game.Hands.Press(Key.Enter);
            game.Tick();
            game.Hands.Type(line);
            game.Tick();
        }
        Click("Forward");

        Assert.DoesNotContain(game.Log, entry => entry.ToString().Contains(Password, StringComparison.Ordinal));
        // The login is seen even when the password is refused. With "plain" and "untrusted" it
        // must not be seen at all: the form has to give up before it sends the password.
        Assert.Equal(kind is "sound" or "other password", office.Desk.SawLogin);
        if (said is not null)
        {
            Assert.True(Cellar.Says(said + " Nothing was sent."), Find.Named("Outcome")!.Get<Label>()!.Text);
            // After a failure the text and both ticked boxes are still there, so the player can
            // try again without writing anew.
            Assert.Equal((Complaint, 2, 0),
                (Find.First<TextField>()!.Text, Find.All<Toggle>().Count(box => box.On), office.Desk.Mails.Count));
            return;
        }
        var (mail, secure) = Assert.Single(office.Desk.Mails);
        // Mail ends its lines with CRLF and may add a last one, so both are evened out before the
        // comparison.
        Assert.Equal(("Murrel! Report [VISUALS][OTHER]", Complaint, true),
            (mail.Subject, mail.TextBody!.ReplaceLineEndings("\n").TrimEnd(), secure));
        Assert.Null(Find.First<ErrorMenuControl>());
        Click("Complaints");
        Assert.Equal("", Find.First<TextField>()!.Text);
    }

    [Fact]
    public async Task A_restarted_run_uploads_the_way_that_was_walked()
    {
        List<(string Fields, string Type, string Log)> posts = [];
        await using var server = await Serve(async call =>
        {
            var form = await call.Request.ReadFormAsync();
            var file = form.Files["file"]!;
            posts.Add(($"{form["action"]}|{form["file"]}", file.ContentType,
                await new StreamReader(file.OpenReadStream()).ReadToEndAsync()));
        });
        // The folder is made by hand because config.json must lie in it before the run opens, and
        // the port is known only once the server has started.
        var folder = Directory.CreateTempSubdirectory("murrel-");
        File.WriteAllText(Path.Combine(folder.FullName, "config.json"),
            $$"""{ "playtestUpload": "{{server.Urls.Single()}}/dataupload.php" }""");
        var days = SurvivalRun.New(folder: folder.FullName);
        days.ToMenu();
        using (var cellar = new Cellar(days))
        {
            Connect(cellar.Game);
            // Logging is switched on before the new game starts, so that the log covers the run
            // from its beginning.
            cellar.Click("Adjustments", "Data logging", "Apply", "Put it back");
            cellar.OpenMenu();
            cellar.Click("New game", "Go on");
            cellar.WaitFor("scavenge_house");
            cellar.Until(() => GlobalTools.GetController<GameFlow>()!.GameRunning);
            List<Vector3> way = [];
            cellar.Game.Hands.Hold(Key.W);
            // Notes the true position before each of 60 ticks, to be held against the logged
            // places.
            for (int i = 0; i < 60; i++, cellar.Game.Tick()) way.Add(GlobalTools.GetPlayer()!.Position);
            ResetGame.RestartLevel();
            cellar.WaitFor("scavenge_house");
            // The upload goes on beside the ticks. Until it has completed, posts may still be
            // empty.
            cellar.Until(() => LogUpload.Running.IsCompleted);

            var (fields, type, log) = Assert.Single(posts);
            Assert.Equal(("log upload|file", "text/plain"), (fields, type));
            // The walk touches nothing, so rooms and items have a count above zero while
            // collected, drops and collisions stay at 0.
            Assert.Matches(
                @"^0004;203051;;scavenge_house_\d;False;[^;]+;1;FULL;.*;0;ROOMS;[1-9].*;ITEMS;[1-9].*;COLLECTED;0;DROPS;0;COLLISIONS;0;$",
                log);
            // A field with exactly two commas is a point, for example "(1.5,0,2)". Only the last
            // eight are taken, and they are parsed without regard to the machine's culture.
            var places = log.Split("MOVEMENT")[1].Split(';').Where(field => field.Count(letter => letter == ',') == 2).TakeLast(8)
                .Select(field =>
                    new Vector3([.. field.Trim('(', ')').Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture))]))
                    .ToList();
            // Every logged place must lie near some step of the walk. The next check demands more
            // than 0.2 between first and last, so a log that repeats one place does not pass.
            Assert.All(places, place => Assert.InRange(way.Min(step => Vector3.Distance(step, place)), 0, 0.15f));
            Assert.True(Vector3.Distance(places[0], places[^1]) > 0.2f);
            // The server answered with success, so the log has been removed from the disk.
            Assert.Empty(Directory.GetFiles(Settings.Data!.DataFilepath));
        }
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// The first server fails with 500. The cloud case asks only for /time and goes no further,
    /// although the answer is 200. The third host is not on this machine and has a plain http
    /// address, so it is not asked at all.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1", false, "/dataupload.php")]
    [InlineData("http://127.0.0.1", true, "/time")]
    [InlineData("http://office.test", false, "")]
    public void A_log_stays_unless_the_server_has_taken_it(string host, bool cloud, string expected)
    {
        using var game = TestGame.Open(prepare: _ => Configure(new { playtestUpload = host + "/dataupload.php" }));
        string asked = "", path = Path.Combine(Files.Data, "log.txt");
        // Paths are appended to one string, so a second request would show up in the comparison
        // too.
        game.Web = request =>
        {
            asked += request.RequestUri!.AbsolutePath;
            return new(cloud ? HttpStatusCode.OK : HttpStatusCode.InternalServerError);
        };
        File.WriteAllText(path, "log");
        LogUpload.Start(path, [1], cloud);
        SpinWait.SpinUntil(() => LogUpload.Running.IsCompleted);
        Assert.Equal((expected, true), (asked, File.Exists(path)));
    }

    static void Configure(object values) => File.WriteAllText(Path.Combine(Files.Home, "config.json"), JsonSerializer.Serialize(values));

    /// <summary>Lets the game's requests out to this machine.</summary>
    static void Connect(TestGame game) => game.Web = request =>
    {
        // Sends past any proxy set on the machine. Only the status code is handed back, because
        // the real answer goes away together with the invoker.
        using var line = new HttpMessageInvoker(new SocketsHttpHandler { UseProxy = false });
        return new(line.Send(request, CancellationToken.None).StatusCode);
    };

    static async Task<WebApplication> Serve(Microsoft.AspNetCore.Http.RequestDelegate answer)
    {
        // The empty builder brings no web server, so Kestrel is added by hand. Port 0 lets the
        // system choose, and Urls names the chosen port only after StartAsync.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        var server = builder.Build();
        server.Run(answer);
        await server.StartAsync();
        return server;
    }

    /// <summary>A mail server on this machine, with a certificate made on the spot and one fault at most.</summary>
    sealed class Office : IDisposable
    {
        readonly TcpListener _silent = new(IPAddress.Loopback, 0);
        readonly CancellationTokenSource _end = new();

        public Office(string kind)
        {
            Desk = new(kind == "other password" ? "another" : Password);
            using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
            Certificate = new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256)
                .CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));
            // Listening on port 0 finds a free port. "silent" keeps this listener and never
            // answers, "closed" stops it and leaves the port empty, and in the other cases the
            // mail server takes the port over.
            _silent.Start();
            Port = ((IPEndPoint)_silent.LocalEndpoint).Port;
            if (kind != "silent") _silent.Stop();
            if (kind is "silent" or "closed") return;
            var options = new SmtpServerOptionsBuilder().ServerName("office.test").Endpoint(end =>
            {
                // Login without encryption is allowed here, so in the "plain" case it can only be
                // the form that declines.
                end.Endpoint(new(IPAddress.Loopback, Port)).AuthenticationRequired().AllowUnsecureAuthentication();
                if (kind != "plain") end.Certificate(Certificate);
            }).Build();
            var services = new SmtpServer.ComponentModel.ServiceProvider();
            services.Add((IMessageStore)Desk);
            services.Add((IUserAuthenticator)Desk);
            // Holds the constructor back until StartAsync has been called and has handed back its
            // task, so no test goes on before that.
            using var listening = new ManualResetEventSlim();
            _ = Task.Run(() =>
            {
                var running = new SmtpServer.SmtpServer(options, services).StartAsync(_end.Token);
                listening.Set();
                return running;
            });
            listening.Wait();
        }

        public int Port { get; }
        public X509Certificate2 Certificate { get; }
        public Desk Desk { get; }

        public void Dispose()
        {
            // Cancelling ends the mail server, so it comes before the token source is disposed of.
            _end.Cancel();
            _end.Dispose();
            _silent.Dispose();
            Certificate.Dispose();
        }
    }

    /// <summary>Takes logins and mails. It is apart from the office, since the server disposes of what it is given.</summary>
    sealed class Desk(string expected) : IMessageStore, IUserAuthenticator
    {
        public bool SawLogin { get; private set; }
        public List<(MimeMessage Mail, bool Secure)> Mails { get; } = [];

        public Task<bool> AuthenticateAsync(ISessionContext context, string user, string password, CancellationToken cancellationToken)
        {
            // Set before the password is compared, so that a refused login counts as seen.
            SawLogin = true;
            return Task.FromResult((user, password) == ("clerk", expected));
        }

        public Task<SmtpResponse> SaveAsync(ISessionContext context, IMessageTransaction transaction, ReadOnlySequence<byte> buffer,
            CancellationToken cancellationToken)
        {
            Mails.Add((MimeMessage.Load(new MemoryStream(buffer.ToArray()), cancellationToken), context.Pipe.IsSecure));
            return Task.FromResult(SmtpResponse.Ok);
        }
    }
}
