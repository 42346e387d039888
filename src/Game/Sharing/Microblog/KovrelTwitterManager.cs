/*
 * Maps the four parts of a microblog sign-in onto four global text variables, so that the base
 * class can load and keep them as one AccessTokenResponse. Reading turns an unset text into an
 * empty one, and writing replaces all four together.
 */
namespace Ostrel.Sharing;

/// <summary>Keeps the sign-in in four texts on the settings' channel.</summary>
public sealed class KovrelTwitterManager : MicroblogSignIn
{
    [Data] GlobalStringVariable _twitterUserId, _twitterUserScreenName, _twitterUserToken, _twitterUserTokenSecret;

    private protected override AccessTokenResponse Stored
    {
        get => new()
        {
            UserId = _twitterUserId.Value ?? "",
            ScreenName = _twitterUserScreenName.Value ?? "",
            Token = _twitterUserToken.Value ?? "",
            TokenSecret = _twitterUserTokenSecret.Value ?? "",
        };
        set
        {
            (_twitterUserId.Value, _twitterUserScreenName.Value) = (value.UserId, value.ScreenName);
            (_twitterUserToken.Value, _twitterUserTokenSecret.Value) = (value.Token, value.TokenSecret);
        }
    }

    protected override void Check(Report report)
    {
        // A variable with no save event is reported just like one whose event does not encrypt; an
        // unassigned field is passed over.
        foreach (var text in new[] { _twitterUserId, _twitterUserScreenName, _twitterUserToken, _twitterUserTokenSecret })
            if (text != null && (text.SaveEvent == null || !text.SaveEvent.UseEncryption))
                report.Fault($"{text.Guid} holds part of a sign-in, so its channel has to be enciphered.");
    }
}
