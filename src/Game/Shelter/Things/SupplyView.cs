namespace Ostrel.MurrelKovrel;

/// <summary>Soup or water on its board, unit by unit from the left. What does not fit on the board stands in a carton.</summary>
public class SupplyView : ItemVisibility
{
    /// <summary>Amounts are sums of quarters and the like; what is this close to a whole unit is one.</summary>
    const float Crumb = 0.001f;

    /// <summary>Each child is the place of one unit, with a sprite.</summary>
    [Data] SceneObject _places;
    [Data] SceneObject _carton;
    [Data] Sprite _whole, _begun;

    public override void RefreshDisplay()
    {
        float left = ((ConsumableRemedium)Item).RuntimeData.Amount;
        foreach (var place in _places.Children)
        {
            place.Active = left > Crumb;
            place.Get<SpriteRenderer>()!.Sprite = left > 1 - Crumb ? _whole : _begun;
            left--;
        }
        _carton.Active = left > Crumb;
    }

    protected override void Check(Report report)
    {
        if (Item is not ConsumableRemedium) report.Fault("Only what is held by the amount can stand on a board.", "_item");
        if (_places.Children.Any(place => place.Get<SpriteRenderer>() == null))
            report.Fault("Each place on the board needs a SpriteRenderer.", nameof(_places));
    }
}
