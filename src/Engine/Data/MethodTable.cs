using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>
/// Finds methods by name, including private ones, for delayed calls, event bindings and animation events.
/// </summary>
internal static class MethodTable
{
    private static readonly ConcurrentDictionary<(Type, string, Type?), BoundMethod?> s_Methods = new();

    /// <summary>
    /// Returns the method with that exact name which accepts the argument types, preferring an exact match; null when
    /// there is none.
    /// </summary>
    public static BoundMethod? Find(Type type, string name, Type[] arguments)
    {
        if (arguments.Length > 1)
            throw new ArgumentException("Methods are called by name with one argument at the most.", nameof(arguments));
        return s_Methods.GetOrAdd(
            (type, name, arguments.FirstOrDefault()), static key => Search(key.Item1, key.Item2, key.Item3));
    }

    private static BoundMethod? Search(Type type, string name, Type? argument)
    {
        const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
            | BindingFlags.DeclaredOnly;
        for (var t = type; t is not null; t = t.BaseType)
        {
            MethodInfo? fitting = null;
            foreach (var method in t.GetMethods(Declared))
            {
                if (method.Name != name || method.IsGenericMethodDefinition)
                    continue;
                var parameters = method.GetParameters();
                if (parameters.Length != (argument is null ? 0 : 1))
                    continue;
                if (argument is null || parameters[0].ParameterType == argument)
                    return new BoundMethod(method);
                if (parameters[0].ParameterType.IsAssignableFrom(argument))
                    fitting ??= method;
            }
            if (fitting is not null)
                return new BoundMethod(fitting);
        }
        return null;
    }
}
