/*
 * Gathers a run as text while it is played, and joins the pieces only when somebody reads them.
 * Begin has to come first: it takes the grid that gives coordinates their origin, starts listening
 * to the runner and draws the plan once. Races then calls Note from its frame loop, which
 * lengthens the way.
 */
using System.Globalization;
using System.Text;
using Ostrel.Kovrel.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>One run for whoever wants to see it: what the runner did and when, and its way over the plan as an SVG picture.</summary>
public sealed class RunMap
{
    /// <summary>Units of the picture for a metre.</summary>
    const float Scale = 40;

    readonly StringBuilder _story = new(), _plan = new(), _way = new();
    FloorGrid? _grid;

    public string Story => _story.ToString();

    /// <summary>
    /// Empty until Begin has set the grid; after that it can be read even in mid-run, with the way
    /// so far.
    /// </summary>
    public string Picture => _grid is null ? "" : string.Create(CultureInfo.InvariantCulture, $"""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {_grid.Plot.Size.X * Scale} {_grid.Plot.Size.Z * Scale}" font-size="12">
        <rect width="100%" height="100%" fill="#f3ead3"/>
        {_plan}<polyline points="{_way}" fill="none" stroke="#c0392b" stroke-width="2" opacity="0.7"/>
        </svg>
        """);

    /// <summary>Draws where nobody can stand, and what there is to take.</summary>
    public void Begin(Runner runner)
    {
        var grid = _grid = runner.Grid;
        double start = Clock.Time;
        // Seconds count from Begin, not from the siren, and the place is looked up when the
        // sentence is told.
        runner.Tells += sentence => _story.AppendLine(CultureInfo.InvariantCulture,
            $"{Clock.Time - start,6:0.0} s  {Referee.Words(GlobalTools.GetPlayer()!.Position),-18} {sentence}");

        const float Side = FloorGrid.CellSize * Scale;
        _plan.Append("<path fill=\"#9aa39a\" d=\"");
        // At gives the middle of the cell, so the pen first moves back half a side to draw the
        // square around it.
        foreach (int cell in Enumerable.Range(0, grid.Count).Where(cell => grid[cell] == FloorGrid.Ground.Blocked))
            _plan.Append(CultureInfo.InvariantCulture, $"M{At(grid.PlaceOf(cell))}m{-Side / 2},{-Side / 2}h{Side}v{Side}h{-Side}z");
        _plan.AppendLine("\"/>");
        foreach (var thing in ScavengeItemManager.Instance!.ScavengeItems) Mark(thing.Position, thing.ScavengeItem.ObjectName);
        Mark(runner.Home.Place, "HATCH");
    }

    public void Note(Vector3 place) => _way.Append(At(place)).Append(' ');

    void Mark(Vector3 place, string name) =>
        _plan.AppendLine(CultureInfo.InvariantCulture,
            $"<g transform=\"translate({At(place)})\"><circle r=\"4\"/><text x=\"6\">{name}</text></g>");

    /// <summary>
    /// Z is flipped because SVG counts downwards: with Min.X -10 and Max.Z 8, x -7.5 and z 6 give
    /// "100,80".
    /// </summary>
    string At(Vector3 place) =>
        string.Create(CultureInfo.InvariantCulture, $"{(place.X - _grid!.Plot.Min.X) * Scale:0},{(_grid.Plot.Max.Z - place.Z) * Scale:0}");
}
