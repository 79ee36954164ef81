using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Request for a scene and its progress.</summary>
/// <param name="isPushModalOp">Opens the scene above the others instead of replacing them.</param>
internal sealed class SceneLoadingOp(
    AssetPath path, bool isPushModalOp, SuccessfulSceneOpDelegate? onSucceeded, FailedSceneLoadDelegate? onFailed)
{
    public readonly AssetPath path = path;
    public readonly bool isPushModalOp = isPushModalOp;
    public bool allowDuplicateScenes;
    public bool willWaitForAssetPool;

    /// <summary>Null for the default transition.</summary>
    public AssetSetTransition? setTransition;

    public SceneLoadingState loadingState;
    public Scene? scene;
    public bool hasFailed;

    /// <summary>Set when the game restarts meanwhile. The request then counts as failed.</summary>
    public bool isOutdated;

    /// <summary>Set when loading failed because of a missing or damaged file.</summary>
    public bool isUnreadable;

    /// <summary>Set when the replaced scenes have been unloaded.</summary>
    public bool hasClearedStack;

    /// <summary>Returns true for an identical request by the same caller before the scene has loaded.</summary>
    public bool IsRepeatedBy(SceneLoadingOp other) =>
        scene is null && !hasFailed
        && path == other.path && isPushModalOp == other.isPushModalOp && other.Callbacks == Callbacks;

    private (Delegate?, Delegate?) Callbacks => (onSucceeded, onFailed);

    /// <summary>Calls the success or failure callback.</summary>
    public void Answer()
    {
        if (hasFailed)
            InvokeUtils.ProtectedInvoke(() => onFailed?.Invoke(path));
        else
            InvokeUtils.ProtectedInvoke(() => onSucceeded?.Invoke(scene!));
    }

    public override string ToString() =>
        $"SceneLoadingOp[ path={path} isPushModal={isPushModalOp} state={loadingState} "
        + $"willWaitForAssetPool={willWaitForAssetPool} "
        + $"setTransition={(setTransition == null ? "n/a" : setTransition.Name)}]";
}
