using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A graph that the survival phase runs step by step.</summary>
public abstract class TolvaneEvent : NodeCanvas;
