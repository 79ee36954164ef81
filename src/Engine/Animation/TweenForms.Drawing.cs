/*
 * Builds tweens for colours, opacity, fill, canvas placement, scroll position and shader numbers.
 * Each method gives Make a reader and a writer for one property. The tween reads its start when it
 * begins, not when it is created, and then writes mixes of start and end. On the returned tween,
 * From replaces the start and Relative turns the end into an offset.
 */
using System.Numerics;

namespace Marrowick.Engine;

public static partial class TweenForms
{
    public static Tween<Colour> TweenColour(this CanvasElement target, Colour end, float seconds) =>
        Make(target, static t => t.Colour, static (t, value) => t.Colour = value, end, seconds);

    /// <summary>
    /// Puts the new alpha into the colour of that moment, so red, green and blue may change while
    /// it runs. A colour tween on the same target writes alpha as well, so the last writer wins.
    /// </summary>
    public static Tween<float> TweenAlpha(this CanvasElement target, float end, float seconds) =>
        Make(target, static t => t.Colour.A, static (t, value) => t.Colour = t.Colour.WithAlpha(value), end, seconds);

    public static Tween<Colour> TweenColour(this SpriteRenderer target, Colour end, float seconds) =>
        Make(target, static t => t.Colour, static (t, value) => t.Colour = value, end, seconds);

    public static Tween<float> TweenAlpha(this SpriteRenderer target, float end, float seconds) =>
        Make(target, static t => t.Colour.A, static (t, value) => t.Colour = t.Colour.WithAlpha(value), end, seconds);

    public static Tween<Colour> TweenColour(this WorldLabel target, Colour end, float seconds) =>
        Make(target, static t => t.Colour, static (t, value) => t.Colour = value, end, seconds);

    public static Tween<float> TweenAlpha(this WorldLabel target, float end, float seconds) =>
        Make(target, static t => t.Colour.A, static (t, value) => t.Colour = t.Colour.WithAlpha(value), end, seconds);

    /// <summary>
    /// Fades the whole subtree, because Canvas.Paint multiplies by the group's alpha and skips a
    /// part at 0. CanvasSearch checks TakesRays but not Alpha, so faded elements can still be hit.
    /// </summary>
    public static Tween<float> TweenAlpha(this CanvasGroup target, float end, float seconds) =>
        Make(target, static t => t.Alpha, static (t, value) => t.Alpha = value, end, seconds);

    public static Tween<float> TweenFill(this Image target, float end, float seconds) =>
        Make(target, static t => t.FillAmount, static (t, value) => t.FillAmount = value, end, seconds);

    public static Tween<Vector2> TweenAnchoredPosition(this CanvasTransform target, Vector2 end, float seconds) =>
        Make(target, static t => t.AnchoredPosition, static (t, value) => t.AnchoredPosition = value, end, seconds);

    /// <summary>
    /// The Size setter keeps the anchors and puts the difference into SizeDelta: stretched over a
    /// parent 800 wide with a SizeDelta of 0, an end of 600 leaves -200.
    /// </summary>
    public static Tween<Vector2> TweenSize(this CanvasTransform target, Vector2 end, float seconds) =>
        Make(target, static t => t.Size, static (t, value) => t.Size = value, end, seconds);

    /// <summary>Tweens from 0 to 1, from left to right and from bottom to top.</summary>
    public static Tween<Vector2> TweenPosition(this ScrollView target, Vector2 end, float seconds) =>
        Make(target, static t => t.Position, static (t, value) => t.Position = value, end, seconds);

    public static Tween<Colour> TweenColour(this Material target, Colour end, float seconds) =>
        Make(target, static t => t.Colour, static (t, value) => t.Colour = value, end, seconds);

    public static Tween<float> TweenAlpha(this Material target, float end, float seconds) =>
        Make(target, static t => t.Colour.A, static (t, value) => t.Colour = t.Colour.WithAlpha(value), end, seconds);

    /// <summary>
    /// Both lambdas capture the name, so they cannot be static and each call allocates a closure.
    /// </summary>
    public static Tween<float> TweenNumber(this Material target, ShaderValue name, float end, float seconds) =>
        Make(target, t => t.GetNumber(name), (t, value) => t.Set(name, value), end, seconds);
}
