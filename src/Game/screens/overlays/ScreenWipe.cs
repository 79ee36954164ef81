/*
 * Moves the fill amount of a black image from its present value to 0 or 1, and removes itself when
 * it is idle at 0. SetTarget sets both ends of the movement, and Frame counts m_AnimI down and
 * eases between them. Created has to run first, as SetTarget does nothing without the image and
 * the caption.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Black sheet that covers the screen from one side or like a clock hand. It never hides the message about a lost
/// connection.
/// </summary>
public sealed class ScreenWipe : Component
{
    private Image? m_Image;
    private Label? m_Text;
    private float m_SrcPercent;
    private float m_DstPercent;

    /// <summary>Remaining part of the one-second animation, from 1 to 0.</summary>
    private float m_AnimI;

    public bool IsBusy => m_AnimI > 0;

    /// <summary>
    /// An animation starts from the present fill amount, so turning round at 0.4 goes from 0.4 to 0
    /// without a jump, and still takes the whole second.
    /// </summary>
    public void SetTarget(
        bool on, ImageMode fillMethod, Side fillOrigin, bool fillClockwise, string caption, bool animate)
    {
        if (m_Image == null || m_Text == null)
            return;
        (m_Image.Mode, m_Image.FillOrigin, m_Image.FillsClockwise) = (fillMethod, fillOrigin, fillClockwise);
        (m_SrcPercent, m_DstPercent, m_AnimI) = (m_Image.FillAmount, on ? 1 : 0, animate ? 1 : 0);
        if (!animate)
            m_Image.FillAmount = m_DstPercent;
        m_Text.Text = string.IsNullOrWhiteSpace(caption) ? "" : caption;
        m_Text.SceneObject.IsActive = false;
    }

    protected override void Created()
    {
        HttpUtils.BeforeErrorDisplayed += SceneObject.Destroy;
        GetComponent<Canvas>()!.SortingOrder = 1;
        m_Image = FullScreenCanvas.AddSheet(SceneObject, "black");
        (m_Image.Mode, m_Image.FillAmount) = (ImageMode.Filled, 0);
        m_Text = FullScreenCanvas.AddCaption(m_Image.SceneObject);
        if (HttpUtils.IsErrorDisplayed)
            SceneObject.Destroy();
    }

    protected override void Destroyed() => HttpUtils.BeforeErrorDisplayed -= SceneObject.Destroy;

    protected override void Frame()
    {
        if (m_Image == null || m_Text == null)
            return;
        if (m_AnimI <= 0)
        {
            // Also true for a new sheet that has had no target by its first frame.
            if (m_Image.FillAmount <= 0)
                SceneObject.Destroy();
            return;
        }
        m_AnimI = Math.Max(0, m_AnimI - Runtime.Clock.FrameTime);
        var left = ValueTween.Get(m_AnimI, ValueTween.Type.Quad_EaseInOut);
        // The weight of the source shrinks to 0: closing from 0 to 1 with 0.25 left gives 1 + (0 -
        // 1) * 0.25 = 0.75.
        m_Image.FillAmount = m_DstPercent + (m_SrcPercent - m_DstPercent) * Math.Clamp(left, 0, 1);
        if (m_AnimI <= 0)
            m_Text.SceneObject.IsActive = true;
    }
}
