using System.Net;

namespace Murrel;

/// <summary>
/// Makes the client for all requests, in the program as in tests. It follows no redirection: keys and texts go to the address that was
/// asked for or nowhere, and a sign-in page is no success. A reply of more than <see cref="LongestReply"/> bytes is a failure.
/// </summary>
static class WebClient
{
    public const int LongestReply = 1 << 20;

    /// <param name="before">Sees each request first, and may answer in place of the network.</param>
    public static HttpClient Make(DelegatingHandler? before)
    {
        HttpMessageHandler handler = new SocketsHttpHandler
        {
            AllowAutoRedirect = false,
            Proxy = new OutwardProxy(),
            PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        };
        if (before is not null)
        {
            before.InnerHandler = handler;
            handler = before;
        }
        return new(handler) { Timeout = TimeSpan.FromMinutes(20), MaxResponseContentBufferSize = LongestReply };
    }

    /// <summary>That of the system. What is meant for this machine would reach it in plain text, so it goes past it.</summary>
    sealed class OutwardProxy : IWebProxy
    {
        public ICredentials? Credentials { get; set; } = HttpClient.DefaultProxy.Credentials;

        public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
