namespace Ostrel.Tolvane;

/// <summary>Every look that a graph shows, or that a group begins with, is below a controller of that data in some scene.</summary>
sealed class LooksAreThereRule : ContentRule
{
    protected override void Check(Report report)
    {
        var there = InterfaceRule.InScenes<VisualsController>(report)
            .SelectMany(group => group.Object.GetAllBelow<Visual>(inactive: true).Select(look => (group.VisualsData, look.Id))).ToHashSet();
        foreach (var node in report.All<ShowVisualNode>()) Need(node, node.VisualsData, node.VisualId);
        foreach (var look in report.All<CharacterVisuals>()) Need(look, look.VisualsData, look.VisualsId);
        foreach (var data in report.All<VisualsData>()) Need(data, data, data.StaticData.DefaultVisualToDisplay);

        void Need(object about, VisualsData? data, VisualId? id)
        {
            if (data != null && id != null && !there.Contains((data, id)))
                report.Unnamed(id, $"No VisualsController of {data.Guid} has the look {id.Guid}, so nothing would be seen.", about: about);
        }
    }
}
