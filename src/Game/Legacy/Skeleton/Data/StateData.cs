/*
 * Holds what a state machine and its states work on: the authored list of states and named values
 * for each.
 */
using Ostrel.Core.Data.Abstractions;
using Ostrel.Core.Flow.Specialisations;

namespace Ostrel.Core.Data.Specialisations;

public sealed class BasicFSMData : DataObject
{
    [Data] BasicState[] _states = [];
    [Data] VariableDictionary _values = new();

    public IReadOnlyList<BasicState> States => _states;
    public VariableDictionary Values => _values;

    /// <summary>
    /// Clears only the machine's values; the states and their own data keep theirs.
    /// </summary>
    public override void ResetData() => _values.Clear();
}

public sealed class BasicStateData : DataObject
{
    [Data] VariableDictionary _values = new();

    public VariableDictionary Values => _values;

    public override void ResetData() => _values.Clear();
}
