/*
 * Starts a particle emitter when enabled, at once or after a delay that Frame counts down, and
 * stops it when disabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class PlayParticlesOnEnable : Component
{
    /// <summary>Null for the emitter on the same object.</summary>
    [Authored] internal ParticleEmitter? m_ParticleSystem;

    [Authored] internal float m_DelaySeconds;

    /// <summary>
    /// Seconds until the start; 0 or less means that no start is pending, so Frame does nothing.
    /// </summary>
    private float m_DelayRemaining;

    protected override void Enabled()
    {
        // The emitter found is kept for later; if there is none, Play and Disabled do nothing.
        if (m_ParticleSystem == null)
            m_ParticleSystem = GetComponent<ParticleEmitter>();
        if (m_DelaySeconds > 0)
            m_DelayRemaining = m_DelaySeconds;
        else
            Play();
    }

    protected override void Frame()
    {
        if (m_DelayRemaining <= 0)
            return;
        m_DelayRemaining -= Runtime.Clock.FrameTime;
        if (m_DelayRemaining <= 0)
            Play();
    }

    protected override void Disabled()
    {
        // Cancels a start that is still pending.
        m_DelayRemaining = 0;
        if (m_ParticleSystem != null)
            m_ParticleSystem.Stop();
    }

    private void Play()
    {
        if (m_ParticleSystem != null)
            m_ParticleSystem.Play();
    }
}
