using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Tells a part of the ending.</summary>
public class EndGameCanvas : NodeCanvas;
