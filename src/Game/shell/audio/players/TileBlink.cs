using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes a sprite flash in time with the music.</summary>
public sealed class TileBlink : AudioTimelineListener
{
    /// <summary>Colour between flashes.</summary>
    [Authored] internal Colour m_DefaultColor = new(0.5f, 0.5f, 0.5f);

    /// <summary>One is chosen at random for each flash.</summary>
    [Authored] internal Colour[] m_BlinkColors = [Colour.White];

    /// <summary>Seconds.</summary>
    [Authored] internal float m_BeatBlinkTime = 1;
    [Authored] internal float m_MarkerBlinkTime = 2;

    /// <summary>Radio whose beats it shows; null for all music.</summary>
    [Authored] internal VenueTapAnimationAudio? m_Radio;

    private SpriteRenderer? m_SpriteRenderer;
    private Tween? m_Sequence;

    /// <param name="duration">Seconds.</param>
    public void BlinkAndFade(float duration)
    {
        if (m_SpriteRenderer == null)
            return;
        m_Sequence?.Kill();
        if (m_BlinkColors.Length > 0)
            m_SpriteRenderer.Colour = m_BlinkColors[AudioUtils.Chance.Range(0, m_BlinkColors.Length)];
        m_Sequence = m_SpriteRenderer.TweenColour(m_DefaultColor, duration);
    }

    protected override void Started() => m_SpriteRenderer = GetComponent<SpriteRenderer>();

    protected override void OnTimelineBeatMatch()
    {
        if (m_Radio == null || m_Radio.IsAudioPlaying())
            BlinkAndFade(m_BeatBlinkTime);
    }

    protected override void OnTimelineMarkerMatch() => BlinkAndFade(m_MarkerBlinkTime);
}
