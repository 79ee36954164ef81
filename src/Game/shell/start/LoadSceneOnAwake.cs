using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces its own scene by another at once.</summary>
public sealed class LoadSceneOnAwake : Component
{
    [Authored] internal string m_SceneToLoad = GameScenes.First;

    protected override void Created() => Runtime.Scenes.Load(m_SceneToLoad);
}
