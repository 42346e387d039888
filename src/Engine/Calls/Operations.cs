namespace Murrel;

/// <summary>
/// Leads from the name of a public method with at most one parameter, or of a settable public property, to a compiled call.
/// Serves callback lists, clip events, value tweens and messages.
/// </summary>
public static class Operations
{
    /// <summary>Calls an operation on every component of an object that has it.</summary>
    internal static void Send(SceneObject target, string operation, object? argument) => throw new NotImplementedException();
}
