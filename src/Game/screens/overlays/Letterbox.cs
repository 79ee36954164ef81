using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Two black bars that come in from above and below. They go when nothing is left of them.</summary>
public sealed class Letterbox : Component
{
    /// <summary>Seconds for the way from an open screen to a closed one.</summary>
    private const float TimeToClose = 4;

    private const float LeastTime = 0.1f;

    private CanvasTransform? topRT;
    private CanvasTransform? botRT;
    private float currentPercent;
    private float srcPercent;
    private float dstPercent;

    /// <summary>What is left of the movement, from 1 to 0.</summary>
    private float animI;

    public bool IsBusy => animI > 0;

    /// <param name="percent">Of the screen that both cover, 0 to 1.</param>
    public void SetTarget(float percent, bool animate)
    {
        (srcPercent, dstPercent, animI) = (currentPercent, percent, animate ? 1 : 0);
        if (!animate)
            SetBarHeight(percent);
    }

    public void SetBarHeight(float percent)
    {
        currentPercent = percent;
        if (topRT == null || botRT == null)
            return;
        // Of this canvas, which is higher than usual on a high screen.
        var height = GetComponent<Canvas>()!.Transform.Size.Y / 2 * percent;
        topRT.SetSize(Axis.Vertical, height);
        botRT.SetSize(Axis.Vertical, height);
    }

    protected override void Enabled()
    {
        FullScreenCanvas.PutBeforeMainCamera(this);
        topRT = AddBar("top", edge: 1);
        botRT = AddBar("bot", edge: 0);
        SceneManager.Instance.SortCanvases();
    }

    protected override void Disabled() => SceneObject.DetachAndDestroyChildren();

    protected override void Frame()
    {
        if (animI <= 0)
        {
            if (currentPercent <= 0)
                SceneObject.Destroy();
            return;
        }
        var length = Math.Max(Math.Abs(dstPercent - srcPercent) * TimeToClose, LeastTime);
        animI = Math.Max(0, animI - Runtime.Clock.FrameTime / length);
        var left = ValueTween.Get(animI, ValueTween.Type.Quad_EaseInOut);
        SetBarHeight(dstPercent + (srcPercent - dstPercent) * Math.Clamp(left, 0, 1));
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
