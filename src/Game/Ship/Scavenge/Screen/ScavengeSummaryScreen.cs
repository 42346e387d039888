/*
 * Fills the form once, in Start. The outcome of the run decides whether survival is offered and
 * which button is selected; then goods and people are paired by position with the authored icons
 * and labels. The three handlers pass the ship's scenes to the game manager, which goes on to
 * survival, another scavenge or the menu.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>The form that lists what was grabbed. Boxes and pictures for which there is nothing stay as they are authored.</summary>
public sealed class ScavengeSummaryScreen : Component
{
    public Image[] itemIcons = [];

    /// <summary>One for each icon.</summary>
    public ScavangeItemData[] ScavangeItemDatas = [];

    public ScavangeItemData soupEntry;
    public PlayerResources playerResources;
    public Label soupNumber;
    public List<SummaryScreenResourceIcon> resourceIcons = [];
    public CharacterSet availableCharacters;
    public CharacterList crew;
    public Image captainIcon;
    public Image[] crewIcons = [];
    public Control SurviveButton, ReplayButton;
    public ScavengeManager? scavengeManager;

    /// <summary>
    /// Asked anew at each use, so the ship generator must still exist when a handler runs.
    /// </summary>
    static List<Scene> ShipScenes => ShipGenerator.I!.GetScavangeScenes();

    public void OnSurvive() => GameManager.Instance!.StartSurvival(ShipScenes);

    public void OnRestart() => GameManager.Instance!.StartScavenge(ShipScenes);

    public void OnMenu() => GameManager.Instance!.LoadMenu(ShipScenes);

    protected override void Start()
    {
        // Without a manager the run counts as not won, and the selection goes to replay.
        bool won = scavengeManager != null && scavengeManager.GameWon;
        SurviveButton.Object.Active = won;
        (won ? SurviveButton : ReplayButton).Select();
        ShowGoods();
        ShowPeople();
    }

    protected override void Check(Report report)
    {
        if (itemIcons.Length != ScavangeItemDatas.Length)
            report.Fault($"There are {itemIcons.Length} icons for {ScavangeItemDatas.Length} kinds of things.", nameof(itemIcons));
    }

    void ShowGoods()
    {
        // A mismatch is only logged. Zip stops at the shorter array: with 5 icons and 7 kinds, the
        // last 2 kinds are not shown.
        if (itemIcons.Length != ScavangeItemDatas.Length) Log.Error("SummaryScreen items number missmatch icons number", this);
        soupNumber.Text = Texts.Number(((ConsumableRemedium)soupEntry.survivalItemRef).RuntimeData.Amount);
        // A PickUpOnlyItem has null runtime data, which fails the pattern, so its icon stays as
        // authored.
        foreach (var (icon, kind) in itemIcons.Zip(ScavangeItemDatas))
            if (kind.survivalItemRef.BaseRuntimeData is { IsAvailable: true }) icon.Sprite = kind.handSprite;
        foreach (var (line, held) in resourceIcons.Zip(playerResources.RuntimeResources))
            (line.icon.Sprite, line.amount.Text) = (held.Resource.Icon, Texts.Number(held.Amount));
    }

    void ShowPeople()
    {
        var captain = availableCharacters.GetCaptain();
        if (captain != null) captainIcon.Sprite = captain.StaticData.Icons.ButtonIcon;
        // The captain has his own picture; filtering him out before pairing leaves no gap in the
        // row.
        foreach (var (icon, member) in crewIcons.Zip(crew.CharactersInGame.Where(member => !member.RuntimeData.IsCaptain)))
            icon.Sprite = member.StaticData.Icons.ButtonIcon;
    }
}

public sealed class SummaryScreenResourceIcon
{
    [Data(Required = true)] public Image icon;
    [Data(Required = true)] public Label amount;
}
