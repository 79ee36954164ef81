using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ends its object when nothing is left of the particles on it and below.</summary>
public sealed class DestroyWhenParticleSystemDone : Component
{
    private List<ParticleEmitter> particleSystems = [];

    protected override void Started() => particleSystems = SceneObject.FindAllBelow<ParticleEmitter>();

    protected override void Frame()
    {
        foreach (var emitter in particleSystems)
        {
            if (emitter != null && emitter.IsRunning)
                return;
        }
        SceneObject.Destroy();
    }
}
