namespace MurrelKovrel.Window.Tests;

/// <summary>The whole ship is dear to draw without a graphics card, so its tours choose their quality.</summary>
static class ShipPictures
{
    const int Fast = 0, Simple = 1;

    /// <summary>Keeps a picture with shadows and outlines. What is only compared, here and afterwards, is drawn at "Fast".</summary>
    /// <param name="subject">Must be seen in it.</param>
    public static void Keep(Tour tour, TestGame game, string name, SceneObject? subject = null)
    {
        Quality.Set(Simple);
        tour.Keep(game, name);
        Quality.Set(Fast);
        if (subject != null) tour.Shows(game, subject);
    }
}
