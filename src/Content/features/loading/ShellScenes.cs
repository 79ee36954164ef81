using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What lies between the places of the game.</summary>
internal sealed class ShellScenes(BundleDraft bundle)
{
    public void Add()
    {
        // Nothing is left of one place when the next one comes.
        bundle.AddScene(ScenePaths.kCleanup.name!);
        var restart = SceneObject.Draft("Restart");
        restart.AddComponent<ForcedRestart>();
        bundle.AddScene(ScenePaths.kForcedRestart.name!, restart);
    }
}
