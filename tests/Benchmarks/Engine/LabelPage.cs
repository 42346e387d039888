/*
 * Adds up layouts and text paintings over 200 frames and returns that count in place of a time, so
 * with a limit of 0 a single one breaks the figure.
 */
namespace MurrelKovrel.Benchmarks;

/// <summary>What is only looked at, or fades, is neither laid out nor painted again.</summary>
sealed class LabelPage() : Figure("layouts and paintings of a page of 200 labels: 100 still frames, then a fade", 0), ICounted
{
    public override double Measure()
    {
        using var game = TestGame.Open();
        var page = new SceneObject("Page", active: false);
        page.Add<Canvas>(c => c.Layer = "scene");
        page.Add<Grid>(g => (g.CellSize, g.Columns) = (new(180, 50), 10));
        var group = page.Add<CanvasGroup>();
        for (int i = 0; i < 200; i++) new SceneObject($"{i}", page).Add<Label>(l => l.Text = $"Tin {i}");
        page.Active = true;
        // Takes the first layout and painting, which must not be counted.
        game.Tick();

        int work = 0;
        for (int i = 0; i < 200; i++)
        {
            // Falls from 1 at frame 100 to 0.01 at frame 199, so the page never becomes wholly
            // transparent.
            if (i >= 100) group.Alpha = (200 - i) / 100f;
            game.Tick();
            work += FrameCounts.Layouts + FrameCounts.TextPaintings;
        }
        return work;
    }
}
