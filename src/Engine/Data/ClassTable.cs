using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>
/// The classes of the program by name; nested ones as "Outer.Inner". Authored data and scripts name classes.
/// </summary>
public sealed class ClassTable
{
    private static readonly ConcurrentDictionary<Assembly, Lazy<Type[]>> s_Named = new();

    /// <summary>Values that a field open to everything may hold.</summary>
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
    /// Reads the classes of an assembly once, which takes a while. A program can let another thread begin with it before
    /// the engine starts.
    /// </summary>
    public static Type[] ReadNamed(Assembly assembly) =>
        s_Named.GetOrAdd(assembly, static a => new Lazy<Type[]>(() => FindNamed(a))).Value;

    internal static string NameOf(Type type) =>
        type.DeclaringType is { } outer ? $"{NameOf(outer)}.{type.Name}" : type.Name;

    private static Type[] FindNamed(Assembly assembly) =>
        [.. assembly.GetTypes().Where(type => !type.IsGenericType && !type.IsAbstract && type.Namespace is not null
            && !NameOf(type).Contains('<') && !typeof(Attribute).IsAssignableFrom(type)
            // What the engine hides has no name outside.
            && (type.IsVisible || assembly != typeof(ClassTable).Assembly))];
}
