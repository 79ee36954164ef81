using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A scene that somebody has asked for, and how far it has come.</summary>
/// <param name="isPushModalOp">On top of the others, not in their place.</param>
internal sealed class SceneLoadingOp(
    AssetPath path, bool isPushModalOp, SuccessfulSceneOpDelegate? onSucceeded, FailedSceneLoadDelegate? onFailed)
{
    public readonly AssetPath path = path;
    public readonly bool isPushModalOp = isPushModalOp;
    public bool allowDuplicateScenes;
    public bool willWaitForAssetPool;

    /// <summary>The usual one when there is none.</summary>
    public AssetSetTransition? setTransition;

    public SceneLoadingState loadingState;
    public Scene? scene;
    public bool hasFailed;

    /// <summary>It has failed for a file that is missing or damaged.</summary>
    public bool isUnreadable;

    /// <summary>The scenes that it replaces are gone.</summary>
    public bool hasClearedStack;

    /// <summary>The same caller wants the same again, while it is still to come.</summary>
    public bool IsRepeatedBy(SceneLoadingOp other) =>
        scene is null && !hasFailed
        && path == other.path && isPushModalOp == other.isPushModalOp && other.Callbacks == Callbacks;

    private (Delegate?, Delegate?) Callbacks => (onSucceeded, onFailed);

    /// <summary>Calls one of the two callbacks.</summary>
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
