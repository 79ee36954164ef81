using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Empty scenes that the game loads between two others.</summary>
internal sealed class ShellScenes(BundleDraft bundle)
{
    public void Add()
    {
        // Empty scene that unloads everything of the last scene before the next one.
        bundle.AddScene(ScenePaths.kCleanup.name!);
        var restart = SceneObject.Draft("Restart");
        restart.AddComponent<ForcedRestart>();
        bundle.AddScene(ScenePaths.kForcedRestart.name!, restart);
    }
}
