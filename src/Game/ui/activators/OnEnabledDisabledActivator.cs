using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates and deactivates other objects together with its own.</summary>
public sealed class OnEnabledDisabledActivator : Component
{
    [Authored] internal SceneObject?[] m_RootsToAffect;

    /// <summary>Inverts the state of the other objects.</summary>
    [Authored] internal bool m_DisableAffectedRootsOnEnable;

    protected override void Enabled() =>
        GameObjectUtils.LazySetActive(m_RootsToAffect, !m_DisableAffectedRootsOnEnable);

    protected override void Disabled() =>
        GameObjectUtils.LazySetActive(m_RootsToAffect, m_DisableAffectedRootsOnEnable);
}
