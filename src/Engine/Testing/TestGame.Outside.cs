using System.ComponentModel;

namespace Murrel;

/// <summary>The web and other programs, as far as a test plays them. Nothing leaves the machine.</summary>
public sealed partial class TestGame
{
    /// <summary>Answers the requests of <see cref="App.Http"/>, on a worker thread. Without it every request fails.</summary>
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

    sealed class Answers(TestGame game) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) => Task.Run(
            () => game.Web?.Invoke(request)
                ?? throw new HttpRequestException($"The test has no answer to {request.Method} {request.RequestUri}."),
            cancellation);
    }
}
