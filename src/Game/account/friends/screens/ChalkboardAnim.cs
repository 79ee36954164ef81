/*
 * Widens a mask from zero to the width of the drawing while the drawing fades in, and then fades
 * in the label. Start calls Cancel first, which stops running tweens and makes both transparent,
 * so the animation can be restarted midway.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates a chalk drawing, then fades in the text beside it.</summary>
public sealed class ChalkboardAnim
{
    /// <summary>Its width reveals the drawing.</summary>
    public CanvasTransform? m_Mask;
    public Image? m_Image;
    public Label? m_Text;

    private Sequence? m_MaskSequence;
    private Tween? m_FadeSequence;

    public void Cancel()
    {
        // Stopped before the null check, so tweens end even when the image or text is gone.
        m_MaskSequence?.Kill();
        m_FadeSequence?.Kill();
        if (m_Image == null || m_Text == null)
            return;
        m_Text.Colour = m_Text.Colour.WithAlpha(0);
        m_Image.Colour = Colour.White.WithAlpha(0);
    }

    /// <param name="animTime">Seconds for the drawing.</param>
    public void Start(float animTime)
    {
        if (m_Mask == null || m_Image == null || m_Text == null)
            return;
        Cancel();
        var height = m_Mask.Size.Y;
        m_Mask.Size = new Vector2(0, height);
        // With an animTime of 0.5 the drawing takes 0.5 seconds and the text another 1, so 1.5 in
        // all.
        m_MaskSequence = new Sequence()
            .Append(m_Mask.TweenSize(new Vector2(m_Image.Transform.Rect.Width, height), animTime))
            .Append(m_Text.TweenAlpha(1, 2 * animTime));
        m_MaskSequence.BoundTo(m_Text);
        m_FadeSequence = m_Image.TweenAlpha(1, animTime).BoundTo(m_Image);
    }
}
