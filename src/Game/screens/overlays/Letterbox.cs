using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Black bars that slide in from the top and bottom. The object is removed when they are gone.</summary>
public sealed class Letterbox : Component
{
    /// <summary>Seconds to close the whole screen.</summary>
    private const float TimeToClose = 4;

    private const float MinTime = 0.1f;

    private CanvasTransform? m_TopRT;
    private CanvasTransform? m_BotRT;
    private float m_CurrentPercent;
    private float m_SrcPercent;
    private float m_DstPercent;

    /// <summary>Remaining part of the animation, from 1 to 0.</summary>
    private float m_AnimI;

    public bool IsBusy => m_AnimI > 0;

    /// <param name="percent">Share of the screen that both bars cover together, from 0 to 1.</param>
    public void SetTarget(float percent, bool animate)
    {
        (m_SrcPercent, m_DstPercent, m_AnimI) = (m_CurrentPercent, percent, animate ? 1 : 0);
        if (!animate)
            SetBarHeight(percent);
    }

    public void SetBarHeight(float percent)
    {
        m_CurrentPercent = percent;
        if (m_TopRT == null || m_BotRT == null)
            return;
        // Height on this canvas, which is taller than usual on tall screens.
        var height = GetComponent<Canvas>()!.Transform.Size.Y / 2 * percent;
        m_TopRT.SetSize(Axis.Vertical, height);
        m_BotRT.SetSize(Axis.Vertical, height);
    }

    protected override void Enabled()
    {
        FullScreenCanvas.PutBeforeMainCamera(this);
        m_TopRT = AddBar("top", edge: 1);
        m_BotRT = AddBar("bot", edge: 0);
        SceneManager.Instance.SortCanvases();
    }

    protected override void Disabled() => SceneObject.DetachAndDestroyChildren();

    protected override void Frame()
    {
        if (m_AnimI <= 0)
        {
            if (m_CurrentPercent <= 0)
                SceneObject.Destroy();
            return;
        }
        var length = Math.Max(Math.Abs(m_DstPercent - m_SrcPercent) * TimeToClose, MinTime);
        m_AnimI = Math.Max(0, m_AnimI - Runtime.Clock.FrameTime / length);
        var left = ValueTween.Get(m_AnimI, ValueTween.Type.Quad_EaseInOut);
        SetBarHeight(m_DstPercent + (m_SrcPercent - m_DstPercent) * Math.Clamp(left, 0, 1));
    }

    private CanvasTransform AddBar(string name, float edge)
    {
        var place = new CanvasTransform
        {
            AnchorMin = new Vector2(0, edge), AnchorMax = new Vector2(1, edge), Pivot = new Vector2(0.5f, edge),
            SizeDelta = Vector2.Zero,
        };
        var bar = SceneObject.Create(name, SceneObject, place).AddComponent<RawImage>();
        (bar.Colour, bar.TakesRays) = (Colour.Black, false);
        return place;
    }
}
