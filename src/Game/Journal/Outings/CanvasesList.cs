/*
 * Wraps a list of graphs for membership tests, in which a null graph is never contained.
 */
using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>A list of graphs.</summary>
public sealed class CanvasesList : Asset
{
    [Data] List<NodeCanvas> _canvases = [];

    public IReadOnlyList<NodeCanvas> Canvases => _canvases;

    public bool Contains(NodeCanvas? canvas) => canvas != null && _canvases.Contains(canvas);
}
