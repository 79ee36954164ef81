using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Switches other objects with its own.</summary>
public sealed class OnEnabledDisabledActivator : Component
{
    [Authored] internal SceneObject?[]? m_RootsToAffect;

    /// <summary>They are off while this is on, and the other way round.</summary>
    [Authored] internal bool m_DisableAffectedRootsOnEnable;

    protected override void Enabled() =>
        GameObjectUtils.LazySetActive(m_RootsToAffect, !m_DisableAffectedRootsOnEnable);

    protected override void Disabled() =>
        GameObjectUtils.LazySetActive(m_RootsToAffect, m_DisableAffectedRootsOnEnable);
}
