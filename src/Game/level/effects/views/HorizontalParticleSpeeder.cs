using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Increases the speed of particles on wide screens, so that they cross the screen in the same time.</summary>
public sealed class HorizontalParticleSpeeder : Component
{
    [Authored] internal ParticleEmitter m_SpeedyParticle;

    /// <summary>Aspect ratio at which the particles have their original speed.</summary>
    [Authored] internal float m_DesignAspectRatio = 4f / 3;

    protected override void Created()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (!MathUtils.Approximately(m_DesignAspectRatio, 0) && camera != null)
            m_SpeedyParticle.SpeedFactor *= camera.Aspect / m_DesignAspectRatio;
    }
}
