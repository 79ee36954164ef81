/*
 * Maps a progress from 0 to 1 to an eased value. Get computes the In and Out curves directly; an
 * Out curve is its In curve turned by half a circle. InOut curves go through MixInOut, which calls
 * Get again for each half. Punch curves rise to about 1 and fall back to 0.
 */
namespace Marrowick.Game;

/// <summary>Easing curves. "Punch" curves return to 0.</summary>
public static class ValueTween
{
    /// <summary>
    /// The order matters: Get finds the halves of an InOut curve by subtracting 2 and 1 from its
    /// value, so EaseIn, EaseOut and EaseInOut of a family must stay adjacent and in this order.
    /// </summary>
    public enum Type
    {
        /// <summary>
        /// Has no case in Get, whose default returns t unchanged.
        /// </summary>
        Linear,
        Quad_EaseIn,
        Quad_EaseOut,
        Quad_EaseInOut,
        Cubic_EaseIn,
        Cubic_EaseOut,
        Cubic_EaseInOut,
        Hexic_EaseIn,
        Hexic_EaseOut,
        Hexic_EaseInOut,
        /// <summary>
        /// Dips about 0.1 below 0 before it rises; Back20 dips about 0.2 and Back50 about 0.5.
        /// </summary>
        Back_EaseIn,
        Back_EaseOut,
        Back_EaseInOut,
        Back20_EaseIn,
        Back20_EaseOut,
        Back20_EaseInOut,
        Back50_EaseIn,
        Back50_EaseOut,
        Back50_EaseInOut,
        /// <summary>
        /// Back20 with its dip folded upwards by Math.Abs, so it does not go below 0.
        /// </summary>
        Bounce20_EaseIn,
        Bounce20_EaseOut,
        Bounce20_EaseInOut,
        /// <summary>
        /// The number is the percentage of the time at which the peak is reached: Punch10 peaks at
        /// t = 0.1, Punch50 at 0.5.
        /// </summary>
        Punch10,
        Punch20,
        Punch33,
        Punch50,
        Zero,
        One,
    }

    /// <param name="t">0 to 1; values beyond are extrapolated.</param>
    public static float Get(float t, Type tweenType) => tweenType switch
    {
        Type.Quad_EaseIn => Power(t, 2),
        Type.Quad_EaseOut => 1 - Power(t - 1, 2),
        Type.Cubic_EaseIn => Power(t, 3),
        Type.Cubic_EaseOut => 1 + Power(t - 1, 3),
        Type.Hexic_EaseIn => Power(t, 6),
        Type.Hexic_EaseOut => 1 - Power(t - 1, 6),
        Type.Back_EaseIn => Back(t, 1.70158f),
        Type.Back_EaseOut => 1 - Back(1 - t, 1.70158f),
        Type.Back20_EaseIn => Back(t, 2.6f),
        Type.Back20_EaseOut => 1 - Back(1 - t, 2.6f),
        Type.Back50_EaseIn => Back(t, 4.9f),
        Type.Back50_EaseOut => 1 - Back(1 - t, 4.9f),
        Type.Bounce20_EaseIn => Math.Abs(Back(t, 2.6f)),
        Type.Bounce20_EaseOut => 1 - Math.Abs(Back(1 - t, 2.6f)),
        Type.Quad_EaseInOut or Type.Cubic_EaseInOut or Type.Hexic_EaseInOut or Type.Back_EaseInOut
            or Type.Back20_EaseInOut or Type.Back50_EaseInOut or Type.Bounce20_EaseInOut =>
            MixInOut(t, tweenType - 2, tweenType - 1),
        // Divided by the peak values to normalise the height.
        Type.Punch10 => (Power(1 - t, 10) - Power(1 - t, 9)) / -0.0388f,
        Type.Punch20 => (Power(1 - t, 5) - Power(1 - t, 4)) / -0.082f,
        Type.Punch33 => (Power(1 - t, 3) - Power(1 - t, 2)) / -0.1482f,
        Type.Punch50 => (Power(1 - t, 2) - (1 - t)) * -4,
        Type.Zero => 0,
        Type.One => 1,
        _ => t,
    };

    /// <summary>Uses the first curve for the first half and the second curve for the second half.</summary>
    public static float MixInOut(float t, Type firstType, Type secondType) =>
        t < 0.5f ? Get(t * 2, firstType) / 2 : 0.5f + Get(t * 2 - 1, secondType) / 2;

    /// <summary>
    /// A negative base keeps its sign with an odd exponent: at t = 0.5, Cubic_EaseOut gets -0.125
    /// and therefore adds it to 1, whereas the even powers are subtracted.
    /// </summary>
    private static float Power(float t, int exponent) => MathF.Pow(t, exponent);

    /// <summary>Moves slightly backwards first.</summary>
    private static float Back(float t, float strength) => t * t * ((strength + 1) * t - strength);
}
