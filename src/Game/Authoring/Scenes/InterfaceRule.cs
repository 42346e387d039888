/*
 * Checks interface components that depend on what surrounds them. Check goes through gamepad
 * buttons, then tooltip triggers, whose panels go to CheckPanel, then the cursor icons of the
 * family, and last the components that may exist only once. InScenes narrows the search to objects
 * whose root belongs to a scene; the family's icons are looked up in assets instead.
 */
namespace Ostrel.Tolvane;

/// <summary>Gamepad buttons have their control and their panel, tooltip panels can be shown, and there is one hand.</summary>
sealed class InterfaceRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var button in InScenes<GamepadButton>(report))
        {
            if (button.Object.Get<Control>() == null) report.Fault(button, "There is no control beside this GamepadButton.");
            // A button that does not register itself needs no panel above it.
            if (button.RegisterAutomatically && button.Object.GetAbove<GamepadPanel>() == null)
                report.Fault(button, "This GamepadButton registers itself, but there is no GamepadPanel above it.");
        }
        // A trigger without a panel is passed over.
        foreach (var trigger in InScenes<TooltipController>(report))
            if (trigger.Panel != null) CheckPanel(report, trigger, trigger.Panel.Object);
        foreach (var family in report.All<CharacterSet>().Where(set => set.AssetPath == "run/family"))
            foreach (var member in family.AllCharacters.Where(member => member.StaticData.Icons.CursorIcon == null))
                report.Fault(member, $"{member.Guid} has no hand to point with. Give it a \"_cursorIcon\".");

        OnlyOne<HandCursor>(report);
        OnlyOne<VirtualPointer>(report);
        OnlyOne<GamepadPointerInputModule>(report);
    }

    /// <summary>Templates are judged where a scene has put them, since only there they have their surroundings.</summary>
    internal static IEnumerable<T> InScenes<T>(Report report) where T : Component =>
        report.All<T>().Where(one => report.FileOf(one.Object.Root)?.Contains("scenes/", StringComparison.Ordinal) == true);

    static void CheckPanel(Report report, TooltipController trigger, SceneObject panel)
    {
        string name = $"The tooltip panel \"{panel.ObjectName}\"";
        var filler = panel.Get<TooltipContentHandler>();
        // The filler is tried only when the trigger has content; without any there is no type to
        // match.
        if (filler == null) report.Fault(trigger, $"{name} has no filler.", "_tooltipRect");
        else if (trigger.Content is var content && content != null && !filler.Fills(content))
            report.Fault(trigger, $"{name} cannot show {content.GetType().Name}.", "_tooltipRect");
        if (panel.Parent == null || panel.Parent.Get<TooltipsUIManager>() == null)
            report.Fault(trigger, $"{name} is no direct child of a TooltipsUIManager.", "_tooltipRect");
        var group = panel.Get<CanvasGroup>();
        // Without a CanvasGroup nothing holds hits back, so the graphics decide. A single one that
        // takes hits is enough, even if it is inactive.
        if ((group == null || group.Hits) && panel.GetAllBelow<Graphic>(inactive: true).Exists(graphic => graphic.Hits))
            report.Fault(trigger, $"{name} takes hits, so it would come between the pointer and its trigger.", "_tooltipRect");
    }

    static void OnlyOne<T>(Report report) where T : Component
    {
        // Counted over all scenes together: the first one found passes and each further one is at
        // fault. Having none is no fault here.
        foreach (var second in InScenes<T>(report).Skip(1))
            report.Fault(second, $"There is a second {typeof(T).Name}. The one in \"Startup\" serves all scenes.");
    }
}
