/*
 * Stops the emitter at the start, waits until no particle is left, then deactivates the object and
 * removes itself. The emitter is restarted on the way out, so that the stop doesn't outlast this
 * component.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stops the particles, and disables the object when the last one is gone.</summary>
public sealed class ParticleFXStopAndDisable : Component
{
    private ParticleEmitter? m_Particles;

    public void CancelAndRestartPS()
    {
        // Still null if cancelled before Started, when nothing has been stopped yet.
        if (m_Particles != null)
            m_Particles.Restart();
        IsEnabled = false;
        Destroy();
    }

    protected override void Started()
    {
        m_Particles = GetComponent<ParticleEmitter>();
        if (m_Particles != null)
            m_Particles.Stop();
    }

    protected override void Frame()
    {
        if (m_Particles == null || m_Particles.Count > 0)
            return;
        SceneObject.IsActive = false;
        CancelAndRestartPS();
    }
}
