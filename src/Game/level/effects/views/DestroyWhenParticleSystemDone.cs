using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ends its object when nothing is left of the particles on it and below.</summary>
public sealed class DestroyWhenParticleSystemDone : Component
{
    private List<ParticleEmitter> m_ParticleSystems = [];

    protected override void Started() => m_ParticleSystems = SceneObject.FindAllBelow<ParticleEmitter>();

    protected override void Frame()
    {
        foreach (var emitter in m_ParticleSystems)
        {
            if (emitter != null && emitter.IsRunning)
                return;
        }
        SceneObject.Destroy();
    }
}
