using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Frame of a developer scene, closed by its button and the back key.</summary>
public sealed class ToolScreen : Component
{
    /// <summary>Replaces the default closing action, if set.</summary>
    public EventList Closing = new();

    public void Close()
    {
        if (Closing.HasListeners)
            Closing.Raise();
        else if (SceneManager.Instance.GetNumLoadedScenes() > 1)
            SceneManager.Instance.PopScene(SceneObject.Scene);
        else
            // The scene was started on its own.
            SceneManager.Instance.ChangeScene(ScenePaths.kMain);
    }
}
