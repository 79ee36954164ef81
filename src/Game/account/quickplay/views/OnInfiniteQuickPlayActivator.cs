/*
 * Switches two groups of objects when quick play becomes unlocked or locked. The first group
 * follows the state at each call; the second is touched only when the state changes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates and deactivates objects while quick play is unlocked.</summary>
public sealed class OnInfiniteQuickPlayActivator : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal SceneObject[] m_ObjectsToActivate = [];

    /// <summary>Their previous state is restored afterwards.</summary>
    [Authored] internal SceneObject[] m_ObjectsToDeactivate = [];

    private bool[]? m_StatesBefore;
    private bool m_IsUnlocked;

    public void SetActive(bool isUnlocked)
    {
        foreach (var thing in m_ObjectsToActivate)
            thing.IsActive = isUnlocked;
        if (isUnlocked == m_IsUnlocked)
            return;
        m_IsUnlocked = isUnlocked;
        // Recorded once, at the first unlock, and reused later. Objects that were active and
        // inactive are both switched off, then return to active and inactive on locking.
        m_StatesBefore ??= Array.ConvertAll(m_ObjectsToDeactivate, static thing => thing.IsActive);
        foreach (var (thing, wasActive) in m_ObjectsToDeactivate.Zip(m_StatesBefore))
            thing.IsActive = !isUnlocked && wasActive;
    }

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) =>
        SetActive(CacheOrSingleton.IsUnlockedAndPopulated());
}
