namespace Ostrel.Sharing;

/// <summary>Opens the games service's own list of achievements. A desktop has none.</summary>
public sealed class OpenAchievementsPanelButton : Component
{
    public void OnClickOpenAchievements()
    {
        if (SocialPlatformManager.IsAuthenticated()) SocialPlatformManager.Guard(GamesService.Active!.ShowAchievements);
    }
}
