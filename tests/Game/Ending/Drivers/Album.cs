using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Endings;

/// <summary>Ends a run and works the screen of the ending with the mouse.</summary>
public sealed class Album(TestGame game)
{
    public static SceneObject Screen => Find.First<EndGameRaycastCatcher>()!.Object;

    /// <summary>The looks that are shown, by their GUIDs. Those of members have the data's GUID in front.</summary>
    public static string[] Looks =>
    [
        .. Screen.GetAllBelow<Visual>().Select(look => look.Object.GetAbove<VisualsController>()!.VisualsData!.Guid is var data
            && data is "vis_slide" or "vis_last" ? look.Id!.Guid : $"{data} {look.Id!.Guid}"),
    ];

    /// <summary>The names of the buttons that are there.</summary>
    public static string[] Buttons => [.. Screen.GetAllBelow<Button>().Select(button => button.Object.ObjectName)];

    public static string[] Words => [.. Screen.GetAllBelow<Label>().Select(label => label.Text)];

    /// <summary>What stands in the places for medals, also on the page of a challenge's prize.</summary>
    public static string[] Medals =>
    [
        .. Find.All<MedalIconController>().SelectMany(place => place.Object.GetAllBelow<Image>()).Select(image => image.Sprite!.ObjectName)
            .Where(name => name != "medal_place" && name.StartsWith("medal_", StringComparison.Ordinal)).Order(StringComparer.Ordinal),
    ];

    /// <summary>Wins with the slide of that road, one for each member, and that of the month. Without a road there is no slide.</summary>
    public static Album Win(SurvivalRun run, string? road)
    {
        foreach (var member in PlanState.Crew.CharactersInGame) member.RuntimeData.ShowsEndOfGameSlide = road is not null;
        if (road is not null)
            (PlanState.Ending.MainQuestSummary, PlanState.Ending.SessionSummary) =
                (Assets.Get<EndGameCanvas>("endings/" + road), Assets.Get<EndGameCanvas>("endings/end_month"));
        return End(run, won: true);
    }

    /// <summary>With the slides that have been chosen.</summary>
    public static Album End(SurvivalRun run, bool won)
    {
        EndGameManager.Instance!.EndGame(won);
        run.EndDay();
        run.Game.Run(2);
        return new(run.Game);
    }

    /// <summary>Clicks the button of that name, and waits until the screen has come to rest.</summary>
    public void Click(string button)
    {
        game.Hands.Click(Screen.GetAllBelow<Button>().Single(one => one.Object.ObjectName == button).Object);
        game.Run(2);
    }

    /// <summary>Turns to the last slide.</summary>
    public void LeafThrough()
    {
        if (Buttons.Contains("Read on")) Click("Read on");
        while (Buttons.Contains("Next")) Click("Next");
    }

    /// <summary>Writes into each place of the slide the longest wording that the graph has for it.</summary>
    public static void WriteLongest(EndGameCanvas slide)
    {
        var wordings =
            from node in slide.nodes.OfType<DisplayEndGameTextNode>()
            let values = DataFields.Of(node.GetType()).List.Select(field => field.Get(node)).ToArray()
            let text = ShownTexts.LongestReading(values.OfType<LocalizedText>().First().Text.Replace("{[0]}", "100"), "Osbert")
            group text by values.OfType<EndGameTextId>().First();
        foreach (var place in wordings) EndOfGameViewManager.Instance!.DisplayText(place.Key, place.MaxBy(text => text.Length)!);
    }
}
