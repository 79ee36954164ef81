/*
 * Switches the listed objects and components on or off, depending on whether this object's scene
 * is the active one. It does so when enabled and at each change of the scene stack, listening only
 * while enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates objects while its scene is on top, and deactivates them while it is covered.</summary>
public sealed class TopSceneActivator : Component
{
    [Authored] internal SceneObject?[] m_AffectedGameObjects = [];
    [Authored] internal Component?[] m_AffectedComponents = [];
    public bool ActivateWhenTopScene = true;
    public bool DeactivateWhenNotTopScene = true;

    protected override void Enabled()
    {
        SceneManager.Instance.OnStackModified += Refresh;
        Refresh();
    }

    protected override void Disabled() => SceneManager.Instance.OnStackModified -= Refresh;

    private void Refresh()
    {
        var isOnTop = SceneObject.Scene == Runtime.Scenes.Active;
        // The flag for the current state decides whether anything is touched. With
        // DeactivateWhenNotTopScene false, a covered scene leaves its targets as they are, and
        // they are still switched on when it is on top again.
        if (!(isOnTop ? ActivateWhenTopScene : DeactivateWhenNotTopScene))
            return;
        foreach (var target in m_AffectedGameObjects)
            Try(() => GameObjectUtils.LazySetActive(target, isOnTop), "activating or deactivating a game object");
        foreach (var target in m_AffectedComponents)
            Try(() => ComponentUtils.SetEnabled(target, isOnTop), "enabling or disabling a component");
    }

    /// <summary>Logs exceptions, so that the other changes still run.</summary>
    private void Try(Action change, string what)
    {
        try
        {
            change();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError($"Uncaught exception {what}!", forwardedException: fault, context: this);
        }
    }
}
