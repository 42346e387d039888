/*
 * Decides whether an action can be taken and holds back what it needs: members, supplies,
 * resources, items, or whatever a graph says. CanSelect only asks, OnSelect reserves, and
 * OnDeselect gives the same back. OnSelect does not ask again, so the caller has to ask first and
 * match each OnSelect with one OnDeselect. MultipleActionCondition passes these calls on to its
 * parts and refuses stock that is named twice, since each part looks at the stock alone.
 */
using System.Globalization;

namespace Ostrel.Tolvane;

/// <summary>Needs members who are free and may be chosen, and reserves them.</summary>
public class CharacterActionCondition : BaseActionCondition
{
    [Data] List<Character> _characters = [];

    /// <summary>
    /// An empty list says yes, as nobody is needed.
    /// </summary>
    public override bool CanSelect() =>
        _characters.TrueForAll(one => one.CanLock() && !one.RuntimeData.HasStatusPreventingSelectionInEventChoices());

    public override void OnSelect() => _characters.ForEach(one => one.Lock());
    public override void OnDeselect() => _characters.ForEach(one => one.Unlock());
}

/// <summary>Needs some of each supply, counted in units or in rations, and reserves it.</summary>
public class ConsumableActionCondition : BaseActionCondition
{
    [Data] List<ConsumableRemedium> _consumables = [];
    [Data] float _amount;
    [Data] bool _multiplyByConsumption;

    /// <summary>While this is so, it takes none. Nothing may change it between the morning and the end of the day.</summary>
    [Data] GlobalBoolVariable? _unless;

    /// <summary>
    /// Read anew at each call. If it turned between OnSelect and OnDeselect, a lock would stay
    /// behind or one would be released that was never made.
    /// </summary>
    bool TakesNone => _unless != null && _unless.Value;

    public IReadOnlyList<ConsumableRemedium> Consumables => _consumables;

    /// <summary>
    /// Counted in rations, an amount of 2 at a ConsumeRatio of 0.25 gives 0.5 units; otherwise it
    /// is 2 units. Asking, locking and unlocking share this sum, so they agree as long as its
    /// inputs stay the same.
    /// </summary>
    public float GetTotalAmount(ConsumableRemedium consumable) =>
        _multiplyByConsumption ? _amount * consumable.StaticData.ConsumeRatio : _amount;

    public override bool CanSelect()
    {
        // The loop goes on after a refusal, so a supply listed twice is found even when an earlier
        // one is short. While TakesNone holds, the loop is skipped and the answer is yes.
        bool all = true;
        for (int i = 0; i < _consumables.Count && !TakesNone; i++)
        {
            var consumable = _consumables[i];
            // IndexOf gives the first place of the supply. In the list A, B, A the last entry has
            // i = 2 but is found at 0, so it throws.
            if (_consumables.IndexOf(consumable) < i)
                throw new InvalidOperationException($"{consumable.ObjectName} is used more than once in {ObjectName} Consumable Action");
            all &= consumable.CanLock(GetTotalAmount(consumable));
        }
        return all;
    }

    public override void OnSelect()
    {
        if (!TakesNone) _consumables.ForEach(one => one.Lock(GetTotalAmount(one)));
    }

    public override void OnDeselect()
    {
        if (!TakesNone) _consumables.ForEach(one => one.Unlock(GetTotalAmount(one)));
    }
}

/// <summary>Needs an amount of a resource. What the picked card already holds of it counts.</summary>
public class ResourceActionCondition : BaseActionCondition
{
    [Data(Required = true)] GameResource _resource = null!;
    [Data] bool _useResource;
    [Data] PlayerResources? _playerResources;

    public GameResource Resource => _resource;

    public override bool CanSelect()
    {
        if (!_useResource) return true;
        // What the picked card holds of the same resource is taken off the need: with 5 needed and
        // 3 held, only 2 more must be free. A card with another resource, or none, changes
        // nothing. OnSelect still locks the full amount.
        var card = EventManager.GetPlayerChoice();
        return card != null && card.GameResource is { } held && held.Resource == _resource.Resource
            ? _playerResources!.CanLock(_resource.Resource, _resource.Amount - held.Amount)
            : _playerResources!.CanLock(_resource);
    }

    public override void OnSelect()
    {
        if (_useResource) _playerResources!.Lock(_resource);
    }

    public override void OnDeselect()
    {
        if (_useResource) _playerResources!.Unlock(_resource);
    }
}

/// <summary>Leaves the decision and what follows from it to functions. A missing one says yes, or does nothing.</summary>
public class FunctionActionCondition : BaseActionCondition
{
    [Data] NodeFunction? _canSelect, _onSelect, _onDeselect;

    internal override bool AsksGraphs => _canSelect != null;

    /// <summary>
    /// Takes the first output of the kind "Bool", or null without one. Check and CanSelect both use
    /// it, so they judge the same output.
    /// </summary>
    static NodeFunctionConnectionDefinition? AnswerOf(NodeFunction function) =>
        function.Outputs.FirstOrDefault(output => output.ConnectionTypeId == "Bool");

    protected override void Check(Report report)
    {
        // The "is var" part matches null too; it only names the result for the next test. A graph
        // is reported when it has no such output, or when no node sets it.
        if (_canSelect != null && AnswerOf(_canSelect) is var answer
            && (answer is null || !_canSelect.nodes.Exists(node => node is SetOutputValueNode set && set.Output == answer.ConnectionName)))
            report.Fault($"{_canSelect.AssetPath} gives no yes or no. It needs an output of the kind \"Bool\", and a SetOutputValueNode for it.",
                nameof(_canSelect));
    }

    public override bool CanSelect()
    {
        if (_canSelect == null) return true;
        var answer = AnswerOf(_canSelect)
            ?? throw new InvalidOperationException(
                $"There is no bool output in {_canSelect.ObjectName} function used by {ObjectName} Action Condition");
        // The graph has to run before its output is read. The cast needs a bool there; null or
        // another type throws.
        _canSelect.Execute(null);
        return (bool)answer.RuntimeValue!;
    }

    public override void OnSelect()
    {
        if (_onSelect != null) _onSelect.Execute(null);
    }

    public override void OnDeselect()
    {
        if (_onDeselect != null) _onDeselect.Execute(null);
    }
}

/// <summary>Needs items that are there and not reserved, and reserves them.</summary>
public class ItemActionCondition : BaseActionCondition
{
    [Data] List<IItem> _items = [];

    public override bool CanSelect() => _items.TrueForAll(item => item.IsLockable() && item.BaseRuntimeData.IsAvailable);

    public override void OnSelect() => _items.ForEach(item => item.Lock());
    public override void OnDeselect() => _items.ForEach(item => item.Unlock());
}

/// <summary>All of several conditions. No resource and no supply may stand in two of them: each alone would count the same stock.</summary>
public class MultipleActionCondition : BaseActionCondition
{
    public const string RESOURCE_TWICE_ERROR_MESSAGE =
        "{0} Action Condition has multiple usages of the same Resource type object. It's not allowed.";
    public const string CONSUMABLE_TWICE_ERROR_MESSAGE =
        "{0} Action Condition multiple usages of the same Consumable type object. It's not allowed.";

    [Data] List<BaseActionCondition> _actionConditions = [];

    /// <summary>
    /// One part with a graph is enough, and a nested group passes the answer of its own parts
    /// upwards.
    /// </summary>
    internal override bool AsksGraphs => _actionConditions.Exists(one => one.AsksGraphs);

    public override bool CanSelect()
    {
        // Made anew for each call, so asking again does not count as a second use.
        var seen = new HashSet<string>();
        bool all = true;
        foreach (var condition in _actionConditions)
        {
            if (condition is ResourceActionCondition resource)
                RefuseSecond(seen, resource.Resource.Resource.Guid, RESOURCE_TWICE_ERROR_MESSAGE);
            else if (condition is ConsumableActionCondition supplies)
                foreach (var consumable in supplies.Consumables) RefuseSecond(seen, consumable.Guid, CONSUMABLE_TWICE_ERROR_MESSAGE);
            // With &= each part is asked even after a no, so a double use further down the list
            // still throws. A graph among the parts therefore runs too, whatever came before it.
            all &= condition.CanSelect();
        }
        return all;
    }

    void RefuseSecond(HashSet<string> seen, string guid, string message)
    {
        // Add returns false for a guid already in the set. Without this, two parts that each want
        // 3 of a stock of 5 would both say yes, though 6 are needed.
        if (!seen.Add(guid)) throw new InvalidOperationException(string.Format(CultureInfo.InvariantCulture, message, ObjectName));
    }

    public override void OnSelect() => _actionConditions.ForEach(one => one.OnSelect());
    public override void OnDeselect() => _actionConditions.ForEach(one => one.OnDeselect());
}
