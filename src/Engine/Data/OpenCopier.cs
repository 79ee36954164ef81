using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>Copies values by their run-time class, when the declared type of the field is too general.</summary>
internal static class OpenCopier
{
    private static readonly ConcurrentDictionary<Type, Func<object, TreeCopier, object>> s_Copiers = new();

    public static object Copy(object value, TreeCopier tree) =>
        s_Copiers.GetOrAdd(value.GetType(), static type => Make(type))(value, tree);

    private static Func<object, TreeCopier, object> Make(Type type) =>
        typeof(OpenCopier).GetMethod(nameof(CopyAs), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(type).CreateDelegate<Func<object, TreeCopier, object>>();

    private static object CopyAs<T>(object value, TreeCopier tree) => ValueCopier<T>.Copy((T)value, tree)!;
}
