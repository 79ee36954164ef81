/*
 * Listens for VenueLevelEnded from its start to its destruction, and sets Applying on the listed
 * activators each time the event arrives.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates objects when the level is over.</summary>
public sealed class VenueLevelEndedRootActivator : Component
{
    [Authored] internal List<RootActivator> m_RootActivators;

    public void ActivateRoots(GameEvent gameEvent)
    {
        foreach (var roots in m_RootActivators)
            roots.Applying = true;
    }

    protected override void Started() => GameEventManager.AddObserver<VenueLevelEnded>(ActivateRoots);

    /// <summary>
    /// Has to name the same method as Started, or the subscription would outlive the component.
    /// </summary>
    protected override void Destroyed() => GameEventManager.RemoveObserver<VenueLevelEnded>(ActivateRoots);
}
