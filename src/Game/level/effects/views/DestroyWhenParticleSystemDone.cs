using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Destroys its object when all particles on it and its descendants have ended.</summary>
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
