/*
 * Picks the add and mix functions for a value type once, when they are first needed, and keeps
 * them as typed delegates that tweens call without checking the type again.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Addition and interpolation for one type of value.</summary>
internal static class TweenValue<TValue>
{
    /// <summary>
    /// Must stay above Add and Mix, since static fields are initialised in textual order and both
    /// read it. An unlisted type surfaces as a TypeInitializationException.
    /// </summary>
    private static readonly (Delegate Add, Delegate Mix) s_Ways = default(TValue) switch
    {
        float => Ways<float>(static (a, b) => a + b, float.Lerp),
        Vector2 => Ways<Vector2>(Vector2.Add, Vector2.Lerp),
        Vector3 => Ways<Vector3>(Vector3.Add, Vector3.Lerp),
        Colour => Ways<Colour>(static (a, b) => new Colour(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A), Colour.Mix),
        _ => throw new NotSupportedException($"Values of the type {typeof(TValue).Name} cannot be tweened."),
    };

    public static readonly Func<TValue, TValue, TValue> Add = (Func<TValue, TValue, TValue>)s_Ways.Add;

    /// <summary>Interpolates: 0 returns the first value, 1 the second. Extrapolates beyond that.</summary>
    public static readonly Func<TValue, TValue, float, TValue> Mix = (Func<TValue, TValue, float, TValue>)s_Ways.Mix;

    /// <summary>
    /// Gives the lambdas and method groups their delegate type. The casts above succeed because T
    /// equals TValue in the chosen arm.
    /// </summary>
    private static (Delegate Add, Delegate Mix) Ways<T>(Func<T, T, T> add, Func<T, T, float, T> mix) => (add, mix);
}
