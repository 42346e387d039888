namespace Ostrel.Core;

/// <summary>Base of the errors that the game itself raises.</summary>
public class OstrelException : Exception
{
    public OstrelException() { }
    public OstrelException(string message) : base(message) { }
    public OstrelException(string message, Exception cause) : base(message, cause) { }
}

/// <summary>A level has no manager of the kind asked for.</summary>
public sealed class ManagerNotFoundException(Type managerType, Component parentObject) : OstrelException
{
    public Type ManagerType => managerType;
    public Component ParentObject => parentObject;
}
