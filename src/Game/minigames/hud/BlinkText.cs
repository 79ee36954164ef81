/*
 * Fades a label in and out from the start of the game until the first input, then hides it and its
 * plate. Taps and swipes stop it directly, while axis input goes through m_StopBlinking, which
 * GameStartEvent sets.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hint that blinks until the player does something.</summary>
public sealed class BlinkText
    : Component, ITapListener, ISwipeListener, IAxisInputListener, IMiniGameplayEventsReceiver
{
    private const float FaintAlpha = 0.5f;
    private const float Seconds = 0.5f;

    [Authored] internal Label m_BlinkingText;
    [Authored] internal bool m_Execute = true;

    /// <summary>Shown together with the text.</summary>
    [Authored] internal SceneObject? m_Plate;

    private Tween? m_TextTweener;
    private Action? m_StopBlinking;

    public void Tapped(Vector2 position) => StopBlinkingText();

    public void OnSwiped(SwipeData swipe) => StopBlinkingText();

    public void AxisInputDetected(AxisData data)
    {
        // A value of 0 is a released button, which does not count as the player acting.
        if (data.value == 0)
            return;
        m_StopBlinking?.Invoke();
        // Cleared after use, so later presses do nothing until GameStartEvent sets it again.
        m_StopBlinking = null;
    }

    public void GameStartEvent()
    {
        m_StopBlinking = StopBlinkingText;
        StartBlinkingText();
    }

    public void StartBlinkingText()
    {
        if (!m_Execute)
            return;
        var text = m_BlinkingText;
        text.SceneObject.IsActive = true;
        SceneNodeView.SetActive(m_Plate, true);
        text.Colour = text.Colour.WithAlpha(1);
        // An older tween, which stopping only pauses, must not drive the same alpha as the new
        // one.
        m_TextTweener?.Kill();
        m_TextTweener = text.TweenAlpha(FaintAlpha, Seconds).RepeatForever(goesBack: true);
    }

    public void StopBlinkingText()
    {
        SceneNodeView.SetActive(m_BlinkingText, false);
        SceneNodeView.SetActive(m_Plate, false);
        if (m_TextTweener is { IsPlaying: true })
            m_TextTweener.Pause();
    }
}
