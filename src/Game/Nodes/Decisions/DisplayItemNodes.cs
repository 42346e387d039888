namespace Ostrel.MurrelKovrel;

/// <summary>
/// Asks for one of up to three items, which the answer counts from 1. New graphs take <see cref="QmDisplayChooseItemNode"/>.
/// </summary>
[Node("EE_DisplayChooseItemNodeLegacy", "Display Choose Item"), Outdated]
public class DisplayChooseItemNode : DisplayChoiceNode<PlayerItemDecision>
{
    [Data] IItem? _item1, _item2, _item3;

    protected virtual IItem?[] Offered => [_item1, _item2, _item3, null];
    protected virtual int FirstNumber => 1;

    internal override bool HasCard => CanPick(_item1) || CanPick(_item2) || CanPick(_item3);

    protected static bool CanPick(IItem? item) => item != null && item.IsLockable() && item.BaseRuntimeData.IsAvailable;

    protected override void CreateOptions()
    {
        for (int i = 1; i <= 3; i++) CreateInput($"Item {i}", "Item");
    }

    protected override void PullOptions()
    {
        GetInputValue(1, ref _item1);
        GetInputValue(2, ref _item2);
        GetInputValue(3, ref _item3);
    }

    protected override void Show() => File(new ItemChoiceJournalContent([.. Offered]));

    protected override void Read(ChoiceCardController? card)
    {
        if (card == null || card.GetChoiceType() == EPlayerChoice.NO_CHOICE)
        {
            Answer.Result = null;
            return;
        }
        var chosen = card.GetItemValue();
        if (PlaceOf(Offered, chosen) is >= 0 and var place) (Answer.Result, Answer.ChoosenNumber) = (chosen, FirstNumber + place);
    }
}

/// <summary>Asks for one of up to four items, which the answer counts from 0. Only what is there, whole and free can be picked.</summary>
[Node("EE_QmDisplayChooseItemNode", "Display Choose Item")]
public class QmDisplayChooseItemNode : DisplayChooseItemNode
{
    [Data] IItem? _item4;

    internal bool OffersFour => _item4 != null || Inputs[^1].isConnected;

    internal sealed override bool HasCard => base.HasCard || CanPick(_item4);

    protected override IItem?[] Offered => [.. base.Offered[..3], _item4];
    protected override int FirstNumber => 0;

    protected override void CreateOptions()
    {
        base.CreateOptions();
        CreateInput("Item 4", "Item");
    }

    protected override void PullOptions()
    {
        base.PullOptions();
        GetInputValue(4, ref _item4);
    }
}
