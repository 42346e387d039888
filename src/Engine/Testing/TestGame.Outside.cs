using System.ComponentModel;

namespace Murrel;

/// <summary>The web and other programs, as far as a test plays them. Nothing leaves the machine.</summary>
public sealed partial class TestGame
{
    int _requests;

    /// <summary>How often <see cref="App.Http"/> has been asked.</summary>
    public int Requests => _requests;

    /// <summary>Answers the requests, on a worker thread. Without it those to this machine are really sent, and all others fail.</summary>
    public Func<HttpRequestMessage, HttpResponseMessage>? Web { get; set; }

    /// <summary>Programs that the game wanted to start, browser and file manager included, with their arguments.</summary>
    public List<(string Program, string[] Arguments)> Programs { get; } = [];

    /// <summary>Programs that this machine does not have.</summary>
    public HashSet<string> MissingPrograms { get; } = [];

    void RememberProgram(string program, string[] arguments)
    {
        if (MissingPrograms.Contains(program)) throw new Win32Exception(2, $"There is no program {program}.");
        Programs.Add((program, arguments));
    }

    sealed class Answers(TestGame game) : DelegatingHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            Interlocked.Increment(ref game._requests);
            if (game.Web is null && request.RequestUri!.IsLoopback) return base.SendAsync(request, cancellation);
            return Task.Run(
                () => game.Web?.Invoke(request)
                    ?? throw new HttpRequestException($"The test has no answer to {request.Method} {request.RequestUri}."),
                cancellation);
        }
    }
}
