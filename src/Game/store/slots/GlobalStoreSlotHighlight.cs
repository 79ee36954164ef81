/*
 * Pulses the scale and alpha of an image with an endless tween. Show starts or kills the tween,
 * and m_Tween doubles as the flag behind IsShowing. Each tween step goes through SetTweenMix,
 * which turns one mix value from 0 to 1 into both scale and alpha.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pulsing frame around the stall that the player was sent to.</summary>
public sealed class GlobalStoreSlotHighlight : Component
{
    [Authored] internal Image m_Image;
    [Authored] internal float m_MaxScale = 1;
    [Authored] internal float m_MinScale = 0.985f;
    [Authored] internal float m_MaxAlpha = 1;
    [Authored] internal float m_MinAlpha = 0.75f;
    [Authored] internal float m_TweenTime = 0.5f;

    private float m_TweenMix;

    /// <summary>Null while the frame is hidden.</summary>
    private Tween? m_Tween;

    public bool IsShowing => m_Tween is not null;

    public void Show(bool show)
    {
        // A repeated Show(true) must not start a second tween beside the first.
        if (show == IsShowing)
            return;
        m_Image.IsEnabled = show;
        if (show)
            SetupTween();
        else
            KillCurrentTween();
    }

    public void SetHighlightWidth(float w) => m_Image.Transform.SetSize(Axis.Horizontal, w);

    public void KillCurrentTween()
    {
        m_Tween?.Kill();
        m_Tween = null;
    }

    /// <summary>
    /// With the default limits, a mix of 0.5 gives scale 0.9925 and alpha 0.875.
    /// </summary>
    public void SetTweenMix(float mix)
    {
        m_TweenMix = Math.Clamp(mix, 0, 1);
        var scale = Math.Max(float.Lerp(m_MinScale, m_MaxScale, m_TweenMix), 0);
        m_Image.Transform.LocalScale = new Vector3(scale, scale, 1);
        m_Image.Colour =
            m_Image.Colour.WithAlpha(Math.Clamp(float.Lerp(m_MinAlpha, m_MaxAlpha, m_TweenMix), 0, 1));
    }

    public void SetupTween()
    {
        // Clears the mix that an interrupted pulse left behind, so that the tween's getter begins
        // at 0.
        SetTweenMix(0);
        m_Tween = Tween.Value(() => m_TweenMix, SetTweenMix, 1, m_TweenTime)
            .WithEase(Ease.Linear)
            .RepeatForever(goesBack: true)
            .BoundTo(this);
    }

    protected override void Created() => m_Image.IsEnabled = IsShowing;

    protected override void Destroyed() => KillCurrentTween();
}
