using MurrelKovrel.Tests.Interface;

namespace MurrelKovrel.Benchmarks;

/// <summary>Triggers that nobody points at and a hand at rest make no garbage.</summary>
sealed class IdleTooltips() : Figure("bytes allocated by 200 idle triggers and a resting hand in 600 frames", 0), ICounted
{
    public override double Measure()
    {
        using var game = ControlBoard.Open(string.Concat(Enumerable.Range(0, 200).Select(i =>
            ControlBoard.Control("button", $"B{i}", i, 0, """ "TooltipController._tooltipRect": "#tips#plain" """))));
        game.Run(seconds: 1);
        return Bytes(game, frames: 600);
    }
}

/// <summary>The filler runs in every frame, but an unchanged text is not painted again.</summary>
sealed class FollowingTooltip() : Figure("paintings of a tooltip that follows the pointer for 600 frames", 1), ICounted
{
    public override double Measure()
    {
        using var game = ControlBoard.Open("""
            { "name": "Wide", "components": [{ "type": "Box", "size": [1800, 1000] }, { "type": "Image" },
              { "type": "TooltipController", "_tooltipRect": "#tips#plain" }, { "type": "TextTooltipContent", "_textTerm": "Board/can" }] }
            """);
        int paintings = 0;
        for (int i = 0; i < 640; i++)
        {
            game.Hands.MoveTo(200 + i * 2.3f, 100 + i * 1.3f);
            game.Tick();
            paintings += FrameCounts.TextPaintings;
        }
        return paintings == 0 ? double.NaN : paintings;
    }
}
