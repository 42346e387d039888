/*
 * Carries a named call from a clip to the components of the moved object. Call looks up a fitting
 * operation for each component with Find, which tries the constant on the parameter types through
 * TryFit and hands back the converted argument. IsFor asks the same question without calling
 * anything.
 */
using System.Globalization;

namespace Murrel;

/// <summary>
/// Calls an operation on the components of the moved object when a clip reaches a moment. At most one constant goes with it.
/// </summary>
internal sealed record ClipEvent(float Time, string Operation, object? Constant)
{
    /// <summary>Every component of the object that has the operation gets the call.</summary>
    public void Call(SceneObject o)
    {
        bool called = false;
        // Goes over a copy, since an operation may add or remove components; those gone by their
        // turn are skipped.
        foreach (var component in o.ComponentList.ToArray())
        {
            if (component.Gone || Find(component.GetType(), out object? argument) is not { } operation) continue;
            // Set before the call, so an operation that throws is logged but not also reported as
            // missing.
            called = true;
            try
            {
                if (Constant is null) operation.Call(component);
                else operation.Call(component, argument);
            }
            catch (Exception e)
            {
                Log.Error(e, component);
            }
        }
        if (!called) WrongNames.Tell($"A clip calls {this}, but no component of \"{o.ObjectName}\" has that.", o);
    }

    public bool IsFor(SceneObject o) => o.ComponentList.Exists(c => Find(c.GetType(), out _) is not null);

    Operation? Find(Type type, out object? argument)
    {
        argument = null;
        if (Constant is null) return Operations.Bare(type, Operation);
        // Of several operations with the name, the first whose parameter takes the constant wins.
        foreach (var operation in Operations.Named(type, Operation))
            if (operation.Parameter is not null && TryFit(operation.Parameter, out argument)) return operation;
        return null;
    }

    bool TryFit(Type type, out object? argument)
    {
        argument = Constant;
        if (type.IsInstanceOfType(Constant)) return true;
        // A text fits an enum by the name of a value, with the same capitals.
        if (type.IsEnum && Constant is string name) return Enum.TryParse(type, name, out argument);
        if (Constant is not double number || !type.IsPrimitive || type == typeof(bool) || type == typeof(char)) return false;
        // Whole-number types take only whole numbers: 2 fits an int, 2.5 fits only float or
        // double.
        if (type != typeof(float) && type != typeof(double) && number != Math.Floor(number)) return false;
        argument = Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
        return true;
    }

    public override string ToString() =>
        Constant is null ? $"\"{Operation}\"" : $"\"{Operation}\" with {Convert.ToString(Constant, CultureInfo.InvariantCulture)}";
}
