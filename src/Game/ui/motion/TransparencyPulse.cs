/*
 * Moves an opacity value by a fixed step in each frame, writes it to the text, and turns around
 * when it passes 0 or 1. Started takes the text's colour and the first direction. Play sets a new
 * direction and number of reversals, and continues from the current opacity.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades a text out and in repeatedly.</summary>
public sealed class TransparencyPulse : Component
{
    public Label? TextObject;

    /// <summary>Change of opacity per frame.</summary>
    public float pulseSpeed = 0.02f;

    public bool autoPlay = true;
    public bool startWithFadeIn = true;

    /// <summary>Number of reversals before it stops; below 1 for no end.</summary>
    public int times = -1;

    /// <summary>
    /// Taken once in Started; Frame replaces only its alpha, so later changes to the text's colour
    /// are overwritten.
    /// </summary>
    private Colour m_RawColor;
    private bool m_Playing = true;
    private int m_Direction = -1;
    private float m_TransparencyValue = 1;
    private int m_Count;

    public void Play(bool fadeIn, int amount)
    {
        times = amount;
        m_Count = 0;
        m_Direction = fadeIn ? 1 : -1;
        m_Playing = true;
    }

    protected override void Started()
    {
        if (TextObject != null)
            m_RawColor = TextObject.Colour;
        m_Count = 0;
        m_Playing = autoPlay;
        m_Direction = startWithFadeIn ? 1 : -1;
    }

    protected override void Frame()
    {
        if (!m_Playing)
            return;
        m_TransparencyValue += pulseSpeed * m_Direction;
        if (TextObject != null)
            TextObject.Colour = m_RawColor.WithAlpha(m_TransparencyValue);
        // Tests only the limit ahead, so a value that has just passed the other one can come back.
        if (m_Direction < 0 ? m_TransparencyValue >= 0 : m_TransparencyValue <= 1)
            return;
        m_Direction = -m_Direction;
        // With times at 2, a fade out and the fade in after it are played, then it stops.
        if (times >= 1 && ++m_Count == times)
            m_Playing = false;
    }
}
