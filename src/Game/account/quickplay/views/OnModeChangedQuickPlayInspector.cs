/*
 * Hands the authored links and the VIP and infinite quick play singletons to an activator on
 * creation, and disposes that activator when the component is destroyed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Provides the destinations of the play button in a scene.</summary>
public sealed class OnModeChangedQuickPlayInspector : Component
{
    [Authored] internal QuickPlayModeLinks m_ModeLinks = new();

    private OnModeChangedQuickPlayActivator? m_Activator;

    protected override void Created() => m_Activator =
        new OnModeChangedQuickPlayActivator(m_ModeLinks, VIPManager.Instance, InfiniteQuickPlayCache.Instance);

    protected override void Destroyed() => m_Activator?.Dispose();
}
