using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The face of a button stands on a lip. It goes down and covers that while the button is pressed; a button that cannot
/// be used is grey.
/// </summary>
public sealed class ButtonLook : ControlLook
{
    private const float SecondsDown = 0.06f;
    private const float SecondsBack = 0.14f;

    /// <summary>Whatever lies on it goes down too.</summary>
    [Authored] internal CanvasTransform? m_Face;

    [Authored] internal float m_Depth;
    [Authored] internal Image? m_Paint;
    [Authored] internal Image? m_Lip;
    [Authored] internal Label? m_Text;

    /// <summary>Behind a price.</summary>
    [Authored] internal Image? m_Pill;

    [Authored] internal Sprite? m_GreyPaint;
    [Authored] internal Sprite? m_GreyLip;
    [Authored] internal Colour m_GreyText;
    [Authored] internal Colour m_GreyPill;

    // Copies of a grey button are grey too.
    [Authored] private bool m_IsGrey;
    [Authored] private TextTrim m_GreyTrim;
    private Tween? m_Move;

    protected override void Show(ControlState state, bool atOnce)
    {
        if (m_IsGrey != (state == ControlState.Disabled))
            SwapPaint();
        if (m_Face == null)
            return;
        if (atOnce)
            Rest(m_Face);
        else if (state == ControlState.Pressed)
            GoDown(m_Face);
        else
            ComeBack(m_Face);
    }

    private void Rest(CanvasTransform face)
    {
        m_Move?.Kill();
        face.AnchoredPosition = Vector2.Zero;
    }

    private void GoDown(CanvasTransform face)
    {
        m_Move?.Kill();
        m_Move = face.TweenAnchoredPosition(new Vector2(0, -m_Depth), SecondsDown).InRealTime();
    }

    /// <summary>However short the tap was, the face has gone all the way down before.</summary>
    private void ComeBack(CanvasTransform face)
    {
        m_Move = face.TweenAnchoredPosition(Vector2.Zero, SecondsBack)
            .WithDelay(m_Move is { IsAlive: true } ? m_Move.TimeLeft : 0)
            .WithEase(Ease.OutBack)
            .InRealTime();
    }

    /// <summary>What is not shown waits in the fields of the grey look.</summary>
    private void SwapPaint()
    {
        m_IsGrey = !m_IsGrey;
        if (m_Paint != null)
            (m_Paint.Sprite, m_GreyPaint) = (m_GreyPaint, m_Paint.Sprite);
        if (m_Lip != null)
            (m_Lip.Sprite, m_GreyLip) = (m_GreyLip, m_Lip.Sprite);
        if (m_Pill != null)
            (m_Pill.Colour, m_GreyPill) = (m_GreyPill, m_Pill.Colour);
        if (m_Text == null)
            return;
        (m_Text.Colour, m_GreyText) = (m_GreyText, m_Text.Colour);
        (m_Text.Block.Trim, m_GreyTrim) = (m_GreyTrim, m_Text.Block.Trim);
    }
}
