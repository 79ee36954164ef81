/*
 * Draws the share of the Brisko meter in two ways. Fill glides the bar and notch to a new share
 * with tweens, while Drain sets them at once and is meant to be called repeatedly with a falling
 * share. The tweens carry the meter as their name, which lets Drain stop a glide that Fill has
 * left running.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Display of the Brisko meter. Any of its parts may be missing.</summary>
internal static class BriskoMeterView
{
    private const float GlideSeconds = 0.25f;

    /// <summary>Largest share shown before the meter is full. The notch would hide a smaller gap.</summary>
    private const float NearlyFull = 0.9f;

    private static readonly Colour s_Red = new(1, 0, 0, 1);
    private static readonly Colour s_Amber = new(1, 235 / 255f, 4 / 255f, 1);
    private static readonly Colour s_Green = new(0, 1, 0, 1);
    private static readonly Colour s_Draining = new(1, 0, 1, 1);

    /// <summary>Fills the meter, whose colour changes from red through amber to green.</summary>
    public static void Fill(BriskoMeterComponent meter, float share)
    {
        // A share of 0.95 is shown as 0.9 and -0.2 as 0, but 1 or more is shown as exactly 1.
        share = share < 1 ? Math.Clamp(share, 0, NearlyFull) : 1;
        ShowEffect(meter, false);
        if (meter.fillImg != null)
        {
            meter.fillImg.Colour = GetColour(share);
            meter.fillImg.TweenFill(share, GlideSeconds).Named(meter);
        }
        if (meter.notchRect != null)
            meter.notchRect.TweenAngles(AnglesOf(share), GlideSeconds).Named(meter);
    }

    public static void Drain(BriskoMeterComponent meter, float share)
    {
        share = Math.Clamp(share, 0, 1);
        // Must come before the values are set, or a glide still running from Fill would overwrite
        // them.
        Runtime.Tweens.Kill(meter);
        ShowEffect(meter, true);
        if (meter.fillImg != null)
            (meter.fillImg.Colour, meter.fillImg.FillAmount) = (s_Draining, share);
        if (meter.drainMaskImg != null)
            meter.drainMaskImg.FillAmount = share;
        if (meter.notchRect != null)
            meter.notchRect.LocalAngles = AnglesOf(share);
    }

    public static void Play(BriskoMeterComponent meter, string[] labels, bool willLoopFinalLabel)
    {
        if (meter.anim != null)
            meter.anim.PlaySequence(labels, willLoopFinalLabel);
    }

    /// <summary>
    /// Each half of the range has its own mix: 0.25 lies midway between red and amber, 0.75 midway
    /// between amber and green.
    /// </summary>
    internal static Colour GetColour(float share) => share < 0.5f
        ? Colour.Mix(s_Red, s_Amber, 2 * share)
        : Colour.Mix(s_Amber, s_Green, 2 * share - 1);

    private static void ShowEffect(BriskoMeterComponent meter, bool isShown)
    {
        if (meter.effect != null)
            meter.effect.IsActive = isShown;
    }

    /// <summary>
    /// A full meter is one whole turn, so 0.25 gives -90 degrees.
    /// </summary>
    private static Vector3 AnglesOf(float share) => new(0, 0, -360 * share);
}
