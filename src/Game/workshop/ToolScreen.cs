using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The frame of a developer's scene: its button and the back key close it.</summary>
public sealed class ToolScreen : Component
{
    /// <summary>What closes the scene instead, if it has to do more than go.</summary>
    public EventList Closing = new();

    public void Close()
    {
        if (Closing.HasListeners)
            Closing.Raise();
        else if (SceneManager.Instance.GetNumLoadedScenes() > 1)
            SceneManager.Instance.PopScene(SceneObject.Scene);
        else
            // It was opened by itself.
            SceneManager.Instance.ChangeScene(ScenePaths.kMain);
    }
}
