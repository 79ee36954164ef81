using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// A black sheet that fills the screen from one side, or round like the hand of a clock. It never hides a message that
/// the server cannot be reached.
/// </summary>
public sealed class ScreenWipe : Component
{
    private Image? image;
    private Label? text;
    private float srcPercent;
    private float dstPercent;

    /// <summary>What is left of the movement, which takes a second, from 1 to 0.</summary>
    private float animI;

    public bool IsBusy => animI > 0;

    public void SetTarget(
        bool on, ImageMode fillMethod, Side fillOrigin, bool fillClockwise, string caption, bool animate)
    {
        if (image == null || text == null)
            return;
        (image.Mode, image.FillOrigin, image.FillsClockwise) = (fillMethod, fillOrigin, fillClockwise);
        (srcPercent, dstPercent, animI) = (image.FillAmount, on ? 1 : 0, animate ? 1 : 0);
        if (!animate)
            image.FillAmount = dstPercent;
        text.Text = string.IsNullOrWhiteSpace(caption) ? "" : caption;
        text.SceneObject.IsActive = false;
    }

    protected override void Created()
    {
        HttpUtils.BeforeErrorDisplayed += SceneObject.Destroy;
        GetComponent<Canvas>()!.SortingOrder = 1;
        image = FullScreenCanvas.AddSheet(SceneObject, "black");
        (image.Mode, image.FillAmount) = (ImageMode.Filled, 0);
        text = FullScreenCanvas.AddCaption(image.SceneObject);
        if (HttpUtils.IsErrorDisplayed)
            SceneObject.Destroy();
    }

    protected override void Destroyed() => HttpUtils.BeforeErrorDisplayed -= SceneObject.Destroy;

    protected override void Frame()
    {
        if (image == null || text == null)
            return;
        if (animI <= 0)
        {
            if (image.FillAmount <= 0)
                SceneObject.Destroy();
            return;
        }
        animI = Math.Max(0, animI - Runtime.Clock.FrameTime);
        var left = ValueTween.Get(animI, ValueTween.Type.Quad_EaseInOut);
        image.FillAmount = dstPercent + (srcPercent - dstPercent) * Math.Clamp(left, 0, 1);
        if (animI <= 0)
            text.SceneObject.IsActive = true;
    }
}
