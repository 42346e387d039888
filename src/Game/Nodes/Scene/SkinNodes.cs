/*
 * Hands a list of skins to SkinManager, to reopen the choice or to force one skin. The base node
 * pulls the list, calls the virtual Change and continues the flow; the derived node replaces only
 * Change.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>The player may choose the looks of something again.</summary>
[Node("EE_allowSkinChanges", "Allow Skin Changes")]
public class AllowSkinChangesNode : EventNode
{
    [Data] private protected SkinDataList? _dataList;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Skin Data List", "SkinDataList").Needed(nameof(_dataList));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _dataList);
        Change(InScene(SkinManager.Instance));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected virtual void Change(SkinManager skins) => skins.AllowChangingSkins(_dataList);
}

/// <summary>Gives something a certain look, which the player cannot change any more.</summary>
[Node("EE_forceSkinUse", "Force Skin Use")]
public class ForceSkinUseNode : AllowSkinChangesNode
{
    [Data] SkinId? _skinId;

    protected override void Create()
    {
        // This has to come first, because inputs are numbered as they are created: flow 0, list 1,
        // and then the skin as 2, which Change reads.
        base.Create();
        CreateInput("Skin Id", "SkinId").Needed(nameof(_skinId));
    }

    protected override void Change(SkinManager skins) => skins.ForceSkinUse(_dataList, GetInputValue(2, ref _skinId));
}
