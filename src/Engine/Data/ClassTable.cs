using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>
/// Finds the program's classes by name; nested ones as "Outer.Inner". Authored data and scripts refer to classes this
/// way.
/// </summary>
public sealed class ClassTable
{
    private static readonly ConcurrentDictionary<Assembly, Lazy<Type[]>> s_Named = new();

    /// <summary>Types that a field of type object can contain.</summary>
    private static readonly Type[] s_Plain =
    [
        typeof(int), typeof(long), typeof(float), typeof(double), typeof(Vector2), typeof(Vector3), typeof(Vector4),
    ];

    private readonly Dictionary<string, Type> m_Types = [];

    internal ClassTable(IEnumerable<Assembly> assemblies)
    {
        foreach (var type in s_Plain.Concat(assemblies.Distinct().SelectMany(ReadNamed)))
        {
            if (!m_Types.TryAdd(NameOf(type), type))
                Log.Error($"{type} and {m_Types[NameOf(type)]} have one name; only the latter can be found by it.");
        }
    }

    public Type? Find(string name) => m_Types.GetValueOrDefault(name);

    /// <summary>
    /// Lists the classes of an assembly, once, which is slow. A program can call it on another thread before it starts
    /// the engine.
    /// </summary>
    public static Type[] ReadNamed(Assembly assembly) =>
        s_Named.GetOrAdd(assembly, static a => new Lazy<Type[]>(() => FindNamed(a))).Value;

    internal static string NameOf(Type type) =>
        type.DeclaringType is { } outer ? $"{NameOf(outer)}.{type.Name}" : type.Name;

    private static Type[] FindNamed(Assembly assembly) =>
        [.. assembly.GetTypes().Where(type => !type.IsGenericType && !type.IsAbstract && type.Namespace is not null
            && !NameOf(type).Contains('<') && !typeof(Attribute).IsAssignableFrom(type)
            // Excludes the engine's internal classes.
            && (type.IsVisible || assembly != typeof(ClassTable).Assembly))];
}
