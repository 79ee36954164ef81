/*
 * Creates tweens and shakes for transforms and sounds. Value tweens go through Make, except
 * angles, which need AngleTween to take the shorter way. Shakes get a reader and a writer for a
 * local value and are returned as a plain Tween, which offers neither From nor Relative.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Extension methods for the values that are tweened most.</summary>
public static partial class TweenForms
{
    public static Tween<Vector3> TweenPosition(this Transform target, Vector3 end, float seconds) =>
        Make(target, static t => t.Position, static (t, value) => t.Position = value, end, seconds);

    /// <summary>
    /// On a CanvasTransform the value ends up in AnchoredPosition: with the anchor point at (50,
    /// 50), writing (80, 50) stores (30, 0).
    /// </summary>
    public static Tween<Vector3> TweenLocalPosition(this Transform target, Vector3 end, float seconds) =>
        Make(target, static t => t.LocalPosition, static (t, value) => t.LocalPosition = value, end, seconds);

    /// <summary>
    /// Relative adds to the scale and does not multiply it: from 2, an end of 0.5 leads to 2.5.
    /// </summary>
    public static Tween<Vector3> TweenScale(this Transform target, Vector3 end, float seconds) =>
        Make(target, static t => t.LocalScale, static (t, value) => t.LocalScale = value, end, seconds);

    /// <summary>Scales x and y equally; z becomes 1.</summary>
    public static Tween<Vector3> TweenScale(this Transform target, float end, float seconds) =>
        target.TweenScale(new Vector3(end, end, 1), seconds);

    /// <summary>
    /// Rotates to local degrees, by the shorter way. A relative rotation is not shortened: repeating 360 makes an
    /// object spin.
    /// </summary>
    public static Tween<Vector3> TweenAngles(this Transform target, Vector3 end, float seconds) =>
        new AngleTween(target, end, seconds);

    public static Tween ShakePosition(this Transform target, float seconds, ShakeForm form) =>
        new Shake(target, static t => t.LocalPosition, static (t, value) => t.LocalPosition = value, seconds, form);

    public static Tween ShakeScale(this Transform target, float seconds, ShakeForm form) =>
        new Shake(target, static t => t.LocalScale, static (t, value) => t.LocalScale = value, seconds, form);

    public static Tween ShakeAngles(this Transform target, float seconds, ShakeForm form) =>
        new Shake(target, static t => t.LocalAngles, static (t, value) => t.LocalAngles = value, seconds, form);

    public static Tween<float> TweenVolume(this SoundInstance target, float end, float seconds) =>
        Make(target, static t => t.Volume, static (t, value) => t.Volume = value, end, seconds);

    /// <summary>
    /// The reader is not called here but in Begin, and only if From gave no start. The struct
    /// constraint is wider than what works: a type that TweenValue does not list compiles, but
    /// throws once the tween has to add or mix.
    /// </summary>
    private static Tween<TValue> Make<TTarget, TValue>(
        TTarget target, Func<TTarget, TValue> read, Action<TTarget, TValue> write, TValue end, float seconds)
        where TValue : struct =>
        new TargetTween<TTarget, TValue>(target, read, write, end, seconds);
}
