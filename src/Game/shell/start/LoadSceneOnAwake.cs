using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Puts another scene in the place of its own at once.</summary>
public sealed class LoadSceneOnAwake : Component
{
    [Authored] internal string m_SceneToLoad = GameScenes.First;

    protected override void Created() => Runtime.Scenes.Load(m_SceneToLoad);
}
