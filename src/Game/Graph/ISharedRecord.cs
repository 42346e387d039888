namespace Ostrel.Tolvane;

/// <summary>A record that a node owns and other nodes hold on to. A new game empties it instead of replacing it.</summary>
public interface ISharedRecord
{
    void Empty();
}
