namespace Marrowick.Game;

/// <summary>What a scene that was asked for waits for.</summary>
public enum SceneLoadingState
{
    None,

    /// <summary>The loading screen to close over the game, or to open again.</summary>
    Transition,
    WaitForAssetPooling,

    /// <summary>The scenes before to go, and the bundles of the next one to open.</summary>
    Cleanup,
    LoadingScene,
}
