/*
 * Copies a value by a method that is chosen once for each closed type T and then kept in a static
 * field. Find maps the kind that TypeShape reports to a delegate, and Copy only checks for null
 * and calls it. Arrays and lists call the copier of their element type for each element, so nested
 * types work through the same path, with the same TreeCopier handed down all the way.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>
/// Copies values of one declared type: records, lists and arrays deeply, references through the tree.
/// </summary>
internal static class ValueCopier<T>
{
    private static readonly Func<T, TreeCopier, T> s_Copy = Find();

    public static T Copy(T value, TreeCopier tree) => value is null ? value : s_Copy(value, tree);

    private static Func<T, TreeCopier, T> Find()
    {
        var type = typeof(T);
        // The arms are tried in order, so struct records go to FieldCopier and only classes reach
        // CopyRecord. Plain and None fall to the last arm, which returns the value itself.
        return TypeShape.KindOf(type) switch
        {
            ValueKind.Reference => static (value, tree) => (T)(object)tree.Follow((EngineObject)(object)value!),
            ValueKind.Record when type.IsValueType => FieldCopier.ForStruct<T>(),
            ValueKind.Record => CopyRecord,
            ValueKind.Open => static (value, tree) => (T)OpenCopier.Copy(value!, tree),
            ValueKind.Array => ForElements(nameof(CopyArray), type.GetElementType()!),
            ValueKind.List => ForElements(nameof(CopyList), type.GetGenericArguments()[0]),
            _ => static (value, _) => value,
        };
    }

    /// <summary>
    /// Binds the element type at run time: for T = int[], the element is int, and
    /// CopyArray&lt;int&gt; fits Func&lt;int[], TreeCopier, int[]&gt;. The lookup finds only
    /// non-public static methods.
    /// </summary>
    private static Func<T, TreeCopier, T> ForElements(string method, Type element) =>
        typeof(ValueCopier<T>).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(element).CreateDelegate<Func<T, TreeCopier, T>>();

    private static T CopyRecord(T value, TreeCopier tree)
    {
        // A field declared as a base class can hold a derived object, whose extra fields the shape
        // of T would not cover.
        if (value!.GetType() != typeof(T))
            return (T)OpenCopier.Copy(value, tree);
        // Turns endless recursion in records that contain themselves into an exception, which does not end the process.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        var shape = TypeShape.For(typeof(T));
        var copy = shape.Create();
        shape.CopyFields(value, copy, tree);
        return (T)copy;
    }

    private static TElement[] CopyArray<TElement>(TElement[] source, TreeCopier tree)
    {
        var copy = (TElement[])source.Clone();
        if (TypeShape.KindOf(typeof(TElement)) == ValueKind.Plain)
            return copy;
        // Until its turn, each slot still shares its element with the source.
        for (var i = 0; i < copy.Length; i++)
            copy[i] = ValueCopier<TElement>.Copy(copy[i], tree);
        return copy;
    }

    private static List<TElement> CopyList<TElement>(List<TElement> source, TreeCopier tree)
    {
        var copy = new List<TElement>(source);
        if (TypeShape.KindOf(typeof(TElement)) == ValueKind.Plain)
            return copy;
        for (var i = 0; i < copy.Count; i++)
            copy[i] = ValueCopier<TElement>.Copy(copy[i], tree);
        return copy;
    }
}
