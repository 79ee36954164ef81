/*
 * Swaps two authored objects: a press activates the first and then deactivates the second, and
 * nothing in the class swaps them back.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces one object by another when pressed.</summary>
public sealed class EnableOnPressedButton : Component
{
    [Authored] internal SceneObject? m_GameObjectToEnable;
    [Authored] internal SceneObject m_GameObjectToDisable;

    public void OnButtonPressed()
    {
        GameObjectUtils.LazySetActive(m_GameObjectToEnable, true);
        GameObjectUtils.LazySetActive(m_GameObjectToDisable, false);
    }
}
