/*
 * Packs values of several types into a Vector4 and back, so that clip keys can hold them in one
 * format. The pair of delegates is chosen once per TValue and kept untyped; From and To cast it
 * back. Callers can ask IsSupported first, since both throw for other types.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Converts values of one type to and from the numbers of a clip.</summary>
internal static class ClipNumbers<TValue>
{
    /// <summary>
    /// Matches on the boxed default, so reference and nullable types, whose default is null, end at
    /// the last case. An int 3 becomes (3, 0, 0, 0) and back; beyond 2^24 a float no longer holds
    /// each int exactly.
    /// </summary>
    private static readonly (Delegate From, Delegate To, bool IsSmooth)? s_Ways = default(TValue) switch
    {
        float => Ways<float>(static v => new Vector4(v, 0, 0, 0), static n => n.X),
        Vector2 => Ways<Vector2>(static v => new Vector4(v, 0, 0), static n => new Vector2(n.X, n.Y)),
        Vector3 => Ways<Vector3>(static v => new Vector4(v, 0), static n => new Vector3(n.X, n.Y, n.Z)),
        Vector4 => Ways<Vector4>(static v => v, static n => n),
        Colour => Ways<Colour>(static v => new Vector4(v.R, v.G, v.B, v.A), static n => new Colour(n.X, n.Y, n.Z, n.W)),
        int => Ways<int>(static v => new Vector4(v, 0, 0, 0), static n => (int)n.X, isSmooth: false),
        bool => Ways<bool>(static v => new Vector4(v ? 1 : 0, 0, 0, 0), static n => n.X != 0, isSmooth: false),
        _ => null,
    };

    public static bool IsSupported => s_Ways is not null;

    /// <summary>True when values can be interpolated.</summary>
    public static bool IsSmooth => s_Ways is { IsSmooth: true };

    public static Func<TValue, Vector4> From => (Func<TValue, Vector4>)Known.From;

    public static Func<Vector4, TValue> To => (Func<Vector4, TValue>)Known.To;

    /// <summary>
    /// Throws on use, not in the static initializer, so IsSupported still works for unsupported
    /// types.
    /// </summary>
    private static (Delegate From, Delegate To, bool IsSmooth) Known =>
        s_Ways ?? throw new NotSupportedException($"Clips hold no values of the type {typeof(TValue).Name}.");

    private static (Delegate From, Delegate To, bool IsSmooth) Ways<T>(
        Func<T, Vector4> from, Func<Vector4, T> to, bool isSmooth = true) => (from, to, isSmooth);
}
