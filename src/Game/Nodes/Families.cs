namespace Ostrel.Tolvane;

/// <summary>Entry nodes and what steers the flow.</summary>
public abstract class FlowNode : EventNode;

/// <summary>Conditions: value nodes that answer yes or no, for every kind of graph.</summary>
public abstract class ConditionNode : TolvaneNode;

/// <summary>Decks, tags and event parameters.</summary>
public abstract class FunctionNode : EventNode;

/// <summary>What offers the player a choice, and what acts on the answer.</summary>
public abstract class PlayerDecisionNode : EventNode
{
    /// <summary>The kind of answer that the node asks for, none when it asks nothing.</summary>
    public virtual Type? Asks => null;

    /// <summary>
    /// Pulls the options of a question anew, which may throw dice. True when there is a card that can be picked now.
    /// </summary>
    public virtual bool RefreshOptions() => HasCard;

    /// <summary>There is a card that can be picked, with the options as they were written or last pulled.</summary>
    internal virtual bool HasCard => true;

    /// <summary>The kind of answer that the node acts on, none when it acts on none.</summary>
    public virtual Type? Reads => null;
}

/// <summary>Asks about or changes a member of the crew.</summary>
public abstract class CharacterNode : EventNode;

/// <summary>Asks about or changes an expedition.</summary>
public abstract class ExpeditionNode : EventNode;

/// <summary>Numbers: constants, arithmetic and conversions.</summary>
public abstract class CalculationNode : EventNode;

/// <summary>Texts.</summary>
public abstract class MessageNode : EventNode;
