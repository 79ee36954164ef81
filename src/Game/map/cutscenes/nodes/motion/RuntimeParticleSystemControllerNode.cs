/*
 * Starts or stops the particle emitters of an object in OnActivate, then lets OnStep decide when
 * the cutscene goes on. A start finishes in the first step, while a stop waits for the remaining
 * particles.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeParticleSystemControllerNode(ParticleSystemControllerNode node)
    : RuntimeBaseNode<ParticleSystemControllerNode>(node)
{
    private List<ParticleEmitter> m_ParticleSystems = [];

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var thing = runtimeMapCutscene.Read(Node.gameObjectParam).gameObjectValue;
        // Without includeChildren this is at most one emitter, the object's first. Play and Stop
        // are called with withBelow false, so the list alone decides which emitters are driven.
        m_ParticleSystems = thing == null ? []
            : Node.includeChildren ? thing.FindAllBelow<ParticleEmitter>()
            : [.. thing.GetComponents<ParticleEmitter>().Take(1)];
        foreach (var system in m_ParticleSystems)
        {
            if (Node.controlAction == ParticleSystemControllerNode.ControlAction.Start)
                system.Play(withBelow: false);
            else if (Node.controlAction == ParticleSystemControllerNode.ControlAction.Stop)
                system.Stop(withBelow: false);
            else
                DebugUtils.LogError("unknown control action");
        }
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        // An emitter that has been destroyed or switched off no longer counts, so it cannot hold
        // up the cutscene.
        var waits = Node.controlAction == ParticleSystemControllerNode.ControlAction.Stop
            && m_ParticleSystems.Exists(static system => system != null && system.IsOn && system.Count > 0);
        return waits ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
    }
}
