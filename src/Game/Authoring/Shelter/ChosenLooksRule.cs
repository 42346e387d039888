/*
 * Compares the looks and hats on offer with what the scenes and body parts can draw, and reports
 * each choice that would show nothing. Looks are compared within one SkinController, hats across
 * all body parts.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Every look of a thing and every hat that the player can choose has a picture.</summary>
sealed class ChosenLooksRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var thing in InterfaceRule.InScenes<SkinController>(report).Where(thing => thing.DataList != null))
        {
            // Switched-off children are included, so a look that is hidden at the start still
            // counts as drawn.
            var drawn = thing.Object.GetAllBelow<Skin>(inactive: true).ConvertAll(skin => skin.Id);
            foreach (var look in thing.DataList!.SkinData.Where(look => look.SkinId != null && !drawn.Contains(look.SkinId)))
                report.Unnamed(look.SkinId!,
                    $"\"{thing.ObjectName}\" has no child with the Skin {look.SkinId!.Guid}, so nothing would be seen.", about: look);
        }

        // One part on any character is enough for a hat; it is not required of each head.
        var worn = report.All<CharacterBodyPartInitializer>().SelectMany(part => part.Data.RequiredStatuses).ToHashSet();
        foreach (var hat in report.All<HatData>().Where(hat => hat.IsWornStatus != null && !worn.Contains(hat.IsWornStatus)))
            report.Unnamed(hat.IsWornStatus!, $"No head has a part for {hat.IsWornStatus!.Guid}, so nothing would be seen.", about: hat);
    }
}
