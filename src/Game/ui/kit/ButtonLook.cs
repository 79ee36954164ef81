using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Look of a button: a raised face that moves down over its edge while pressed, and turns grey when disabled. It stays down
/// until what the click has opened is there.
/// </summary>
public sealed class ButtonLook : ControlLook
{
    private const float SecondsDown = 0.06f;
    private const float SecondsBack = 0.14f;

    /// <summary>Face of the button; its children move with it.</summary>
    [Authored] internal CanvasTransform m_Face;

    [Authored] internal float m_Depth;
    [Authored] internal Image m_Paint;
    [Authored] internal Image m_Lip;
    [Authored] internal Label? m_Text;

    /// <summary>Background of a price.</summary>
    [Authored] internal Image? m_Pill;

    [Authored] internal Sprite m_GreyPaint;
    [Authored] internal Sprite m_GreyLip;
    [Authored] internal Colour m_GreyText;
    [Authored] internal TextTrim m_GreyTrim;
    [Authored] internal Colour m_GreyPill;

    // Serialized, so that copies of a grey button know that they are grey.
    [Authored] private bool m_IsGrey;
    private Tween? m_Move;
    private Routine? m_Return;
    private bool m_IsDown;
    private bool m_IsDisabled;

    private static bool IsLoading => SceneManager.Instance.IsTransitioning || HttpUtils.AreRequestsActiveOrPending();

    /// <summary>Makes a button grey that can still be tapped, to say what is missing.</summary>
    public bool IsMuted
    {
        get;
        set
        {
            field = value;
            ShowColours();
        }
    }

    protected override void Show(ControlState state, bool atOnce)
    {
        m_IsDisabled = state == ControlState.Disabled;
        ShowColours();
        if (atOnce)
            Rest(m_Face);
        else if (state == ControlState.Pressed)
            GoDown(m_Face);
        else if (m_IsDown)
            (m_IsDown, m_Return) = (false, StartRoutine(ComeBack(m_Face)));
    }

    private void ShowColours()
    {
        if (m_IsGrey != (m_IsDisabled || IsMuted))
            SwapPaint();
    }

    private void Rest(CanvasTransform face)
    {
        Stop();
        face.AnchoredPosition = Vector2.Zero;
    }

    private void GoDown(CanvasTransform face)
    {
        Stop();
        m_IsDown = true;
        m_Move = face.TweenAnchoredPosition(new Vector2(0, -m_Depth), SecondsDown).InRealTime();
    }

    private void Stop()
    {
        m_IsDown = false;
        m_Return?.Stop();
        m_Move?.Kill();
    }

    /// <summary>Finishes the downward movement first, so that even a short tap is visible.</summary>
    private IEnumerator<Wait> ComeBack(CanvasTransform face)
    {
        // The click follows the release, and only then something loads.
        yield return Wait.NextFrame;
        yield return Wait.Until(static () => !IsLoading);
        m_Move = face.TweenAnchoredPosition(Vector2.Zero, SecondsBack)
            .WithDelay(m_Move is { IsAlive: true } ? m_Move.TimeLeft : 0)
            .WithEase(Ease.OutBack)
            .InRealTime();
    }

    /// <summary>Exchanges the current colours with those stored for the other state.</summary>
    private void SwapPaint()
    {
        m_IsGrey = !m_IsGrey;
        (m_Paint.Sprite, m_GreyPaint) = (m_GreyPaint, m_Paint.Sprite);
        (m_Lip.Sprite, m_GreyLip) = (m_GreyLip, m_Lip.Sprite);
        if (m_Pill != null)
            (m_Pill.Colour, m_GreyPill) = (m_GreyPill, m_Pill.Colour);
        if (m_Text == null)
            return;
        (m_Text.Colour, m_GreyText) = (m_GreyText, m_Text.Colour);
        (m_Text.Block.Trim, m_GreyTrim) = (m_GreyTrim, m_Text.Block.Trim);
    }
}
