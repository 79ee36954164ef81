namespace Marrowick.Game;

/// <summary>Steps of a scene request.</summary>
public enum SceneLoadingState
{
    None,

    /// <summary>Waits for the loading screen to close or open.</summary>
    Transition,
    WaitForAssetPooling,

    /// <summary>Unloads the previous scenes and opens the bundles of the next one.</summary>
    Cleanup,
    LoadingScene,
}
