namespace Ostrel.Core;

/// <summary>Declares what is counted over all runs.</summary>
public sealed class GlobalStatsList : OstrelDataAsset
{
    [Data] List<string> _variables = [];
    [Data] List<string> _list = [];

    /// <summary>Names of counters.</summary>
    public IReadOnlyList<string> Variables => _variables;

    /// <summary>Names of sets of texts.</summary>
    public IReadOnlyList<string> List => _list;
}
