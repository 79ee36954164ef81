using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Spinner: a highlight that runs around a ring. Appears only after a delay.</summary>
public sealed class AlphaNotchLoadingWheel : Component
{
    /// <summary>In ring order.</summary>
    [Authored] internal Image?[] m_Notches = [];

    /// <summary>Seconds.</summary>
    [Authored] internal float m_FadeInDelay = 0.1f;
    [Authored] internal float m_FadeInTime = 0.35f;

    /// <summary>Size of the highlight in degrees to each side.</summary>
    [Authored] internal float m_VisibleRange = 135;

    /// <summary>Degrees per second.</summary>
    [Authored] internal float m_TurnSpeed = 360;

    private float m_WheelRotation;
    private float m_FadeInDelayTimeElapsed;
    private float m_FadeInTimeElapsed;

    public void StartFadeIn()
    {
        m_FadeInTimeElapsed = 0;
        UpdateNotchAlpha(0);
    }

    /// <summary>Shows the spinner fully from the next frame.</summary>
    public void StopFadeIn()
    {
        (m_FadeInDelayTimeElapsed, m_FadeInTimeElapsed) = (m_FadeInDelay, m_FadeInTime);
        UpdateNotchAlpha(0);
    }

    public void UpdateNotchAlpha(float globalAlpha)
    {
        for (var i = 0; i < m_Notches.Length; i++)
        {
            var notch = m_Notches[i];
            var distance = MathF.Abs(MathF.IEEERemainder(m_WheelRotation - (i * 360f / m_Notches.Length - 90), 360));
            if (notch != null)
                notch.Colour = notch.Colour.WithAlpha(Math.Clamp(1 - distance / m_VisibleRange, 0, 1) * globalAlpha);
        }
    }

    protected override void Started() => StartFadeIn();

    protected override void Frame()
    {
        var elapsed = Runtime.Clock.FrameTime;
        m_WheelRotation = (m_WheelRotation + elapsed * m_TurnSpeed) % 360;
        if (m_FadeInDelayTimeElapsed < m_FadeInDelay)
        {
            m_FadeInDelayTimeElapsed += elapsed;
            UpdateNotchAlpha(0);
            return;
        }
        UpdateNotchAlpha(m_FadeInTimeElapsed < m_FadeInTime ? m_FadeInTimeElapsed / m_FadeInTime : 1);
        m_FadeInTimeElapsed += elapsed;
    }
}
