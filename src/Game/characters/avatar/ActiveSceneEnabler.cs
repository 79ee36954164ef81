/*
 * Switches its object on when its scene becomes the active one and off when that scene is left,
 * listening from Created until Destroyed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates its object only while its scene is the active one.</summary>
public sealed class ActiveSceneEnabler : Component
{
    protected override void Created() => Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;

    protected override void Destroyed() => Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;

    private void OnActiveSceneChanged(Scene? previous, Scene next)
    {
        // A change between two other scenes matches neither branch and leaves the object as it is.
        if (next == SceneObject.Scene)
            SceneObject.IsActive = true;
        else if (previous == SceneObject.Scene)
            SceneObject.IsActive = false;
    }
}
