namespace Ostrel.MurrelKovrel;

/// <summary>
/// Goes on at the output of the chosen amount, and spends it when the question said so. The console tells how much that was.
/// </summary>
[Node("EE_GetResourceResultNode", "Get Resource Result")]
public class GetResourceResultNode : ResultNode<PlayerResourceDecision>
{
    const int Resources = 3, NoChoice = 0;

    protected override void Create()
    {
        base.Create();
        for (int i = 1; i <= Resources; i++) CreateOutput($"Resource {i}", "Flow");
        CreateOutput("No Choice", "Flow");
        CreateOutput("Resource", "Resources");
    }

    protected override void Execute()
    {
        var answer = TakeAnswer();
        int number = answer.ChoosenNumber;
        TellEvent(number != NoChoice);
        if (number is < NoChoice or > Resources) throw new WrongDecisionConnectionExcpetion(GetID());
        if (number != NoChoice && answer.UseResource) UseResource(answer.Result!);
        // The first resource has the highest number.
        ContinueWhereConnected(Resources - number);
    }

    protected override KnobValue GetValue(int output) => Decision.Result?.Resource;

    void UseResource(GameResource resource)
    {
        var store = InScene(ItemManager.Instance).GetPlayerResources();
        store.Unlock(resource);
        int removed = store.RemoveResourceAndGetRemovedAmount(resource.Resource, resource.Amount);
        TolvaneEventManager.DisplayTextIconContent(ParentCanvas, ETextIconContentType.SUBTRACTION, removed, resource.Resource, false);
    }
}
