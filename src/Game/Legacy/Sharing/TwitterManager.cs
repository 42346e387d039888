/*
 * Links the sign-in of its base class to the game's settings: Stored reads and writes four account
 * fields of Settings.runtimeData.
 */
using Ostrel.Tolvane.Menu;

namespace Ostrel.Sharing;

/// <summary>Keeps the sign-in in the settings' record. It stands in no scene.</summary>
public sealed class TwitterManager : MicroblogSignIn
{
    public SettingsSO Settings;

    GameSettings Record => Settings.runtimeData;

    private protected override AccessTokenResponse Stored
    {
        // Built anew at each read, so a change to the result reaches the record only when it is
        // assigned to Stored.
        get => new()
        {
            UserId = Record.TWITTER_USER_ID,
            ScreenName = Record.TWITTER_USER_SCREEN_NAME,
            Token = Record.TWITTER_USER_TOKEN,
            TokenSecret = Record.TWITTER_USER_TOKEN_SECRET,
        };
        set
        {
            (Record.TWITTER_USER_ID, Record.TWITTER_USER_SCREEN_NAME) = (value.UserId, value.ScreenName);
            (Record.TWITTER_USER_TOKEN, Record.TWITTER_USER_TOKEN_SECRET) = (value.Token, value.TokenSecret);
        }
    }
}
