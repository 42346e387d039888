using System.Reflection;
using System.Reflection.Emit;

namespace Murrel;

/// <summary>A public method with at most one parameter, or the setting of a public property, as a compiled call.</summary>
public sealed class Operation
{
    readonly MethodInfo _method;
    readonly object? _default;
    Action<object, object?>? _call;

    internal Operation(string name, MethodInfo method)
    {
        Name = name;
        _method = method;
        if (method.GetParameters() is not [var parameter]) return;
        Parameter = parameter.ParameterType;
        if (!parameter.HasDefaultValue) return;
        Optional = true;
        _default = parameter.DefaultValue ?? (Parameter.IsValueType ? Activator.CreateInstance(Parameter) : null);
        if (Parameter.IsEnum) _default = Enum.ToObject(Parameter, _default!);
    }

    public string Name { get; }

    /// <summary>Type of its parameter, or null.</summary>
    public Type? Parameter { get; }

    /// <summary>Can be called without an argument although it has a parameter.</summary>
    public bool Optional { get; }

    /// <summary>Whether values of a type can be handed over as they are.</summary>
    public bool Takes(Type type) => Parameter is not null && Parameter.IsAssignableFrom(type);

    /// <summary>Calls it without an argument.</summary>
    public void Call(object target) => Call(target, _default);

    /// <summary>The argument is passed over when there is no parameter.</summary>
    public void Call(object target, object? argument) => (_call ??= With<object?>())(target, argument);

    /// <summary>The call for values of one type, which are not boxed on their way. Keep it: making it is expensive.</summary>
    public Action<object, T> With<T>()
    {
        var call = new DynamicMethod(Name, null, [typeof(object), typeof(T)], _method.Module, skipVisibility: true);
        var code = call.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Castclass, _method.DeclaringType!);
        if (Parameter is not null)
        {
            code.Emit(OpCodes.Ldarg_1);
            if (typeof(T) == typeof(object)) code.Emit(OpCodes.Unbox_Any, Parameter);
            else if (!Takes(typeof(T))) throw new ArgumentException($"{this} takes a {Parameter.Name}, not a {typeof(T).Name}.");
            else if (typeof(T).IsValueType && !Parameter.IsValueType) code.Emit(OpCodes.Box, typeof(T));
        }
        code.Emit(OpCodes.Callvirt, _method);
        if (_method.ReturnType != typeof(void)) code.Emit(OpCodes.Pop);
        code.Emit(OpCodes.Ret);
        return call.CreateDelegate<Action<object, T>>();
    }

    public override string ToString() => $"{_method.DeclaringType!.Name}.{Name}";
}
