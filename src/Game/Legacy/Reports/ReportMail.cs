using System.Net.Security;
using System.Net.Sockets;
using MailKit;
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;

namespace Ostrel.Legacy;

enum MailResult { Sent, NoOffice, NoAnswer, NotSafe, Refused }

/// <summary>
/// Sends a mail through the account in <c>config.json</c>. The password leaves the machine only after STARTTLS with a certificate
/// that is trusted, and nothing of the account or the server's answers is logged.
/// </summary>
static class ReportMail
{
    const int SubmissionPort = 587;

    /// <summary>For everything together, from connecting to the server's last answer.</summary>
    internal static TimeSpan Patience { get; set; }

    /// <summary>For tests: judges the certificate in place of the system.</summary>
    internal static RemoteCertificateValidationCallback? Trust { get; set; }

    /// <summary>Blocks until the server has taken the mail or it has failed.</summary>
    public static MailResult Send(string subject, string body)
    {
        int port = Configuration.Number("mailPort") ?? SubmissionPort;
        if (Setting("mailHost") is not { } host || Setting("mailUser") is not { } user || Setting("mailPassword") is not { } password
            || Address("mailFrom") is not { } from || Address("mailTo") is not { } to || port is < 1 or > ushort.MaxValue)
            return MailResult.NoOffice;
        using var mail = new MimeMessage([from], [to], subject, new TextPart("plain") { Text = body });
        using var patience = new CancellationTokenSource(Patience);
        return Task.Run(() => Deliver(mail, host, port, new(user, password), patience.Token)).GetAwaiter().GetResult();
    }

    static string? Setting(string name) => Configuration.Text(name) is var text && string.IsNullOrWhiteSpace(text) ? null : text;

    static MailboxAddress? Address(string name) =>
        MailboxAddress.TryParse(Setting(name) ?? "", out var address) && address.Domain.Length > 0 ? address : null;

    static async Task<MailResult> Deliver(MimeMessage mail, string host, int port, System.Net.NetworkCredential login,
        CancellationToken end)
    {
        using var client = new SmtpClient { ServerCertificateValidationCallback = Trust };
        var result = MailResult.NotSafe;
        try
        {
            // Any other option goes on in plain text when the server offers no STARTTLS.
            await client.ConnectAsync(host, port, SecureSocketOptions.StartTls, end);
            result = MailResult.Refused;
            await client.AuthenticateAsync(login, end);
            await client.SendAsync(mail, end);
            result = MailResult.Sent;
            await client.DisconnectAsync(quit: true, end);
        }
        catch (Exception e) when (e is SslHandshakeException or NotSupportedException or AuthenticationException or CommandException
            or ServiceNotAuthenticatedException)
        {
            if (end.IsCancellationRequested && result != MailResult.Sent) return MailResult.NoAnswer;
            if (e is SmtpCommandException && result == MailResult.NotSafe) return MailResult.Refused;
        }
        catch (Exception e) when (e is SocketException or IOException or ProtocolException or OperationCanceledException
            or TimeoutException)
        {
            if (result != MailResult.Sent) return MailResult.NoAnswer;
        }
        catch (Exception e) when (e is ArgumentException or UriFormatException)
        {
            return MailResult.NoOffice;
        }
        return result;
    }

    [AtStart]
    static void Begin() => (Patience, Trust) = (TimeSpan.FromSeconds(10), null);
}
