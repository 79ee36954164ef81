/*
 * Starts a routine in Started that waits for m_WaitTime and then deactivates the listed objects
 * together; it does not loop, so this happens once.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class DisableObjectsAfterWait : Component
{
    [Authored] internal SceneObject?[] m_ObjectsToDisable = [];

    /// <summary>Seconds.</summary>
    [Authored] internal float m_WaitTime = 1;

    protected override void Started() => StartRoutine(DisableLater());

    private IEnumerator<Wait> DisableLater()
    {
        yield return Wait.Seconds(m_WaitTime);
        GameObjectUtils.LazySetActive(m_ObjectsToDisable, false);
    }
}
