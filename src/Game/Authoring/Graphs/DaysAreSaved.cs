using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A survival event has a save channel. Without one nobody makes it ready for a game, and no deck can sort it.</summary>
sealed class DaysAreSaved : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        if (canvas is SurvivalEvent day && day.SaveEvent == null)
            report.Fault(canvas, "A survival event needs a \"_saveEvent\", mostly \"channels/run\": it would never be ready.");
    }
}
