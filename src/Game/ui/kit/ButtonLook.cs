using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The face of a button stands on a lip. It goes down and covers that while the button is pressed; a button that cannot
/// be used is grey.
/// </summary>
public sealed class ButtonLook : ControlLook
{
    /// <summary>Whatever lies on it goes down too.</summary>
    [Authored] internal CanvasTransform? m_Face;

    [Authored] internal float m_Depth;
    [Authored] internal Image? m_Paint;
    [Authored] internal Image? m_Lip;
    [Authored] internal Label? m_Text;
    [Authored] internal Sprite? m_GreyPaint;
    [Authored] internal Sprite? m_GreyLip;
    [Authored] internal Colour m_GreyText;

    private TextTrim m_GreyTrim;
    private bool m_IsGrey;

    protected override void Show(ControlState state, bool atOnce)
    {
        if (m_Face == null)
            return;
        m_Face.AnchoredPosition = new Vector2(0, state == ControlState.Pressed ? -m_Depth : 0);
        if (m_IsGrey != (state == ControlState.Disabled))
            SwapPaint();
    }

    /// <summary>What is not shown waits in the fields of the grey look.</summary>
    private void SwapPaint()
    {
        m_IsGrey = !m_IsGrey;
        if (m_Paint != null)
            (m_Paint.Sprite, m_GreyPaint) = (m_GreyPaint, m_Paint.Sprite);
        if (m_Lip != null)
            (m_Lip.Sprite, m_GreyLip) = (m_GreyLip, m_Lip.Sprite);
        if (m_Text == null)
            return;
        (m_Text.Colour, m_GreyText) = (m_GreyText, m_Text.Colour);
        (m_Text.Block.Trim, m_GreyTrim) = (m_GreyTrim, m_Text.Block.Trim);
    }
}
