namespace MurrelKovrel.Window.Tests;

/// <summary>The whole ship is dear to draw without a graphics card, so its tours choose their quality.</summary>
static class ShipPictures
{
    const int Fast = 0, Simple = 1;

    /// <summary>Keeps a picture with shadows and outlines. What is only compared, here and afterwards, is drawn at "Fast".</summary>
    /// <param name="subjects">Each must be seen in it.</param>
    public static void Keep(Tour tour, TestGame game, string name, params SceneObject[] subjects)
    {
        Quality.Set(Simple);
        tour.Keep(game, name);
        Quality.Set(Fast);
        if (subjects.Length == 0) return;
        var picture = tour.Look(game, again: true);
        foreach (var subject in subjects) tour.Shows(game, subject, picture);
    }
}
