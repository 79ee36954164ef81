using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>On a wide screen particles fly faster, so that they cross it in the same time.</summary>
public sealed class HorizontalParticleSpeeder : Component
{
    [Authored] internal ParticleEmitter? m_SpeedyParticle;

    /// <summary>Width by height of the screen on which they fly as fast as they were made.</summary>
    [Authored] internal float m_DesignAspectRatio = 4f / 3;

    protected override void Created()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (!MathUtils.Approximately(m_DesignAspectRatio, 0) && m_SpeedyParticle != null && camera != null)
            m_SpeedyParticle.SpeedFactor *= camera.Aspect / m_DesignAspectRatio;
    }
}
