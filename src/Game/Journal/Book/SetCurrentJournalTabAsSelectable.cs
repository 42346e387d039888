namespace Ostrel.MurrelKovrel;

/// <summary>A hook of an animator's state: the journal's front tab takes the gamepad's selection.</summary>
public sealed class SetCurrentJournalTabAsSelectable : StateHook
{
    protected override void Entered(Animator animator)
    {
        var journal = Find.First<JournalController>();
        if (journal == null || journal.Tabs.CurrentTab == null) return;
        var button = journal.Tabs.CurrentTab.Object.Get<GamepadButton>();
        if (button != null) button.SelectThisSelectable();
    }
}
