namespace Ostrel.Sharing;

/// <summary>A store's way to ask for a rating. Each step answers with the name of an error, or with none.</summary>
public interface IReviewService
{
    void RequestReviewFlow(Action<string?> done);
    void LaunchReviewFlow(Action<string?> done);
}

/// <summary>Signs in to the platform's games service, once in a program's life, and asks the store for a review.</summary>
public sealed class SocialPlatformManager : Component
{
    [Data] AchievementManager? _achievementManager;

    public static SocialPlatformManager? Instance { get; private set; }
    public static bool TriedToLogin { get; private set; }

    public static IReviewService Review { get; set; } = new RatingCard();

    public void SocialPlatformLogin()
    {
        Authenticate(ProcessAuthentication);
        TriedToLogin = true;
    }

    /// <summary>Nobody is called back when there is no user, or the user is signed in already.</summary>
    public static void Authenticate(Action<bool> callback) => Guard(() =>
    {
        if (GamesService.Active is { HasLocalUser: true, SignedIn: false } service) service.SignIn(callback);
    });

    public static bool IsAuthenticated()
    {
        bool signedIn = false;
        Guard(() => signedIn = GamesService.Active is { HasLocalUser: true, SignedIn: true });
        return signedIn;
    }

    public void ProcessAuthentication(bool success)
    {
        Log.Info(success ? "Authenticated" : "Failed to authenticate");
        if (success && _achievementManager != null) _achievementManager.LoadAchievements();
    }

    public void ShowInAppReview() => Run(AskForReview());

    /// <summary>What a platform's library raises is logged and changes nothing.</summary>
    internal static bool Guard(Action call, string? firstLine = null)
    {
        try
        {
            call();
            return true;
        }
        catch (Exception e)
        {
            if (firstLine is not null) Log.Error(firstLine);
            Log.Error(e.Message);
            return false;
        }
    }

    protected override void Wake() => Instance = this;

    protected override void Start()
    {
        if (TriedToLogin) return;
        Object.Add<KeptAcrossScenes>();
        SocialPlatformLogin();
    }

    static IEnumerator<Wait> AskForReview()
    {
        foreach (var step in new[] { Review.RequestReviewFlow, Review.LaunchReviewFlow })
        {
            (bool done, string? error) = (false, null);
            if (!Guard(() => step(answer => (done, error) = (true, answer)), "Something went wrong when trying to show new in app review "))
                yield break;
            yield return Wait.Until(() => done);
            if (error is null) continue;
            Log.Error(error);
            yield break;
        }
    }

    /// <summary>A desktop has no store to ask, so the game shows its own card.</summary>
    sealed class RatingCard : IReviewService
    {
        public void RequestReviewFlow(Action<string?> done) => done(null);

        public void LaunchReviewFlow(Action<string?> done)
        {
            var asker = Find.First<AskForRatingManager>();
            if (SharingSettings.Address("ratingPage") is null) Log.Info("Nobody is asked for a rating: config.json has no ratingPage.");
            else if (asker != null) asker.Panel.Object.Active = true;
            done(null);
        }
    }

    [AtStart]
    static void Begin() => (Instance, TriedToLogin, Review) = (null, false, new RatingCard());
}
