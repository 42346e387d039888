namespace Ostrel.Sharing;

/// <summary>The card that asks for a rating. It leaves the asking to the platform, which on a desktop shows this very card.</summary>
public sealed class RateGamePanel : Component
{
    public const string GLOBAL_GAME_DATA_SAVE_EVENT = StorageDataManager.STATS_FILENAME;

    [Data] GlobalBoolVariable _canAskForRating;
    [Data] Row? _horizontalLayoutGroup;

    /// <param name="firstTime">Makes no difference: there is no second time.</param>
    public void Show(bool firstTime)
    {
        var platform = SocialPlatformManager.Instance;
        Log.Info("Social platform manager instance is " + (platform != null ? "ok, its not null" : "null"));
        if (platform != null) platform.ShowInAppReview();
        ClickedNeverAskAgain();
    }

    public void Hide()
    {
        var store = StorageDataManager.TheInstance;
        if (store != null)
            store.Save(GLOBAL_GAME_DATA_SAVE_EVENT, () => Log.Info("Saved GlobalGameData."), () =>
                Log.Error("Failed saving GlobalGameData"));
        Object.Active = false;
    }

    public void ClickedRate()
    {
        SharingSettings.OpenPage(App.Platform == Platform.IPhone ? "ratingPageIos" : "ratingPage");
        ClickedNeverAskAgain();
    }

    public void ClickedLater() => Hide();

    public void ClickedNeverAskAgain()
    {
        _canAskForRating.Value = false;
        Hide();
    }

    protected override void Enable()
    {
        if (_horizontalLayoutGroup != null) Run(LayOutAnew(_horizontalLayoutGroup));
    }

    static IEnumerator<Wait> LayOutAnew(Row row)
    {
        row.SwitchedOn = false;
        yield return Wait.EndOfFrame;
        row.SwitchedOn = true;
    }
}
