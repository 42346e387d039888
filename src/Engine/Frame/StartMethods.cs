using System.Reflection;

namespace Murrel;

/// <summary>Runs the methods marked with <see cref="AtStartAttribute"/> in all assemblies that use the engine.</summary>
internal static class StartMethods
{
    static readonly Lazy<(MethodInfo Method, bool TakesEngine)[]> Methods = new(() =>
    [
        .. from type in EngineTypes.All
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           let mark = method.GetCustomAttribute<AtStartAttribute>()
           where mark is not null
           orderby mark.Order, type.FullName, method.Name
           select (method, method.GetParameters().Length == 1)
    ]);

    public static void Find() => _ = Methods.Value;

    public static void Run(Engine engine)
    {
        foreach (var (method, takesEngine) in Methods.Value)
        {
            try
            {
                method.Invoke(null, takesEngine ? [engine] : null);
            }
            catch (TargetInvocationException e) when (e.InnerException is not null)
            {
                System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(e.InnerException);
            }
        }
    }
}
