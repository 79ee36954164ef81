/*
 * Turns the visible share of an item into an opacity and a scale, each interpolated between its
 * authored minimum and maximum. Nothing is stored between calls, so the look depends on the last
 * share reported.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades and shrinks an item as it is scrolled out of its row.</summary>
public sealed class MapHudItemOutOfBoundsEffect : Component, IHudItemPercentVisibleReactor
{
    [Authored] internal CanvasGroup m_FadeCanvasGroup;
    [Authored] internal float m_MinFadeAlpha;
    [Authored] internal float m_MaxFadeAlpha = 1;
    [Authored] internal CanvasTransform? m_ScaleRect;
    [Authored] internal float m_MinScale = 0.25f;
    [Authored] internal float m_MaxScale = 1;

    public void OnHudItemPercentVisible(float percentVisible)
    {
        var share = Math.Clamp(percentVisible, 0, 1);
        m_FadeCanvasGroup.Alpha = float.Lerp(m_MinFadeAlpha, m_MaxFadeAlpha, share);
        // The scale is optional. With the default limits, a share of 0.5 gives 0.25 + 0.75 * 0.5 =
        // 0.625.
        if (m_ScaleRect != null)
            m_ScaleRect.LocalScale = new Vector3(new Vector2(float.Lerp(m_MinScale, m_MaxScale, share)), 1);
    }
}
