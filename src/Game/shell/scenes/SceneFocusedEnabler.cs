/*
 * Reacts to changes of the active scene by switching its targets on or off, with one configurable
 * action for gaining focus and one for losing it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates and deactivates objects when its scene is uncovered or covered.</summary>
public sealed class SceneFocusedEnabler : Component
{
    [Authored] internal SceneObject?[] m_EnableDisableTargets = [];
    [Authored] internal Action m_FocusGainedAction = Action.EnableTargets;
    [Authored] internal Action m_FocusLostAction = Action.DisableTargets;

    public enum Action
    {
        EnableTargets,
        DisableTargets,
        DoNothing,
    }

    /// <summary>
    /// Subscribed from creation to destruction rather than while enabled, so that it can also
    /// reactivate its own object.
    /// </summary>
    protected override void Created() => Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;

    protected override void Destroyed() => Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;

    private void OnActiveSceneChanged(Scene? previous, Scene next)
    {
        // Any change to another scene counts as a loss, even if this scene was not active before.
        var action = SceneObject.Scene == next ? m_FocusGainedAction : m_FocusLostAction;
        if (action != Action.DoNothing)
            GameObjectUtils.LazySetActive(m_EnableDisableTargets, action == Action.EnableTargets);
    }
}
