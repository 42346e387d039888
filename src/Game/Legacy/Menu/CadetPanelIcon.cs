/*
 * Fills the crew screen with a member's picture, description and attributes, and appoints that
 * member captain. Enable starts it: in cycling mode ShowCaptain finds the present captain and goes
 * through Cycle, which picks the member and calls Clicked to show and appoint. Without cycling,
 * the member set in the data is used, and Enable shows only the faces until Clicked is called.
 */
using System.Globalization;
using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>Shows one member in full, or steps through a list of them. Whoever is shown is captain.</summary>
[Dormant]
public sealed class CadetPanelIcon : Component
{
    /// <summary>Takes the full name, the life, the heading of the goal and the goal.</summary>
    [Data] string descriptionTemplate = "";
    [Data] LocalizedText personalGoalText;
    [Data] Image? posture, faceBlack, faceColor;
    [Data] Label? description;
    [Data] CadetPanelCharacter? cadet;
    [Data] bool useToCycle;
    [Data] CadetPanelCharacter[] cadetList = [];
    [Data] int currentCadet = -1;
    [Data] Image[] stats = [];
    [Data] Label[] statsLabels = [];

    public void Cycle(int direction)
    {
        currentCadet += direction;
        // A step past either end lands on the opposite end: in a list of four, 3 + 1 gives 0 and 0
        // - 1 gives 3. It is no modulo, so a longer step past the end also gives 0. The list must
        // not be empty.
        currentCadet = currentCadet >= cadetList.Length ? 0 : currentCadet < 0 ? cadetList.Length - 1 : currentCadet;
        cadet = cadetList[currentCadet];
        Clicked();
    }

    /// <summary>Turns to the member of the list who is captain.</summary>
    public void ShowCaptain()
    {
        int captain = Array.FindIndex(cadetList, one => one.character.RuntimeData.IsCaptain);
        if (captain >= 0) currentCadet = captain;
        // A step of zero shows the present place again. If nobody is captain and the index is
        // still -1, the wrapping picks the last member, who thereby becomes captain.
        Cycle(0);
    }

    public void Clicked()
    {
        var member = cadet!.character.StaticData;
        posture.ShowOrHide(cadet.posture);
        if (description != null)
            description.Text = string.Format(CultureInfo.InvariantCulture, descriptionTemplate, member.FullName, cadet.bio.Text,
                personalGoalText.Text, cadet.personalGoal.Text);
        // Zip stops at the shortest of the three, so surplus attributes, images or labels are left
        // as they are.
        foreach (var (attribute, image, label) in member.GetMutableAttributes().Zip(stats, statsLabels))
        {
            image.ShowOrHide(attribute.Attribute.GetAttributeLevel(attribute.Value).Icon);
            label.Text = attribute.Attribute.Name.Text;
        }
        SetCaptain();
    }

    public void SetCaptain() => CadetIcon.Appoint(cadet!.character, cadet.allCharacters, cadet.previousCaptain);

    protected override void Enable()
    {
        // Has to come first, because it sets the member whose faces are shown next.
        if (useToCycle) ShowCaptain();
        faceBlack.ShowOrHide(cadet!.faceBlack);
        faceColor.ShowOrHide(cadet.faceColor);
    }

    protected override void Check(Report report)
    {
        // Which field matters depends on the mode: cycling takes its member from the list and
        // overwrites the single one.
        if (useToCycle ? cadetList.Length == 0 : cadet == null) report.Fault("There is nobody to show.");
    }
}
