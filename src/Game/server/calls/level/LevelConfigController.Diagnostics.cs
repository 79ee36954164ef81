/*
 * Watches for scenes being popped as long as the controller exists: the constructor subscribes and
 * Destroy unsubscribes. An attempt on a level intro leaves a crash breadcrumb, and during an init
 * or start request it also logs an error.
 */
namespace Marrowick.Game;

/// <remarks>Logs when the level intro closes during a request, as nobody would play that level.</remarks>
public sealed partial class LevelConfigController
{
    private const string IssueKey = "KQZ-36425";

    public LevelConfigController() =>
        SceneManager.Instance.OnPopSceneNameAttempted += LogErrorIfLevelIntroPoppedWhileExecutingRequests;

    public override void Destroy()
    {
        // The scene manager may already be gone, in which case there is nothing to unsubscribe
        // from.
        if (SceneManager.InstanceOrNull is { } scenes)
            scenes.OnPopSceneNameAttempted -= LogErrorIfLevelIntroPoppedWhileExecutingRequests;
        base.Destroy();
    }

    private void LogErrorIfLevelIntroPoppedWhileExecutingRequests(string sceneName)
    {
        if (!sceneName.Contains("LevelIntro", StringComparison.Ordinal))
            return;
        const string error = "Level start response should precede popping the level intro. ";
        DebugUtils.LogCrashBreadcrumbWithStack(
            IsExecutingRequests() ? error : "Level intro popped normally while not executing requests. ", IssueKey);
        if (IsExecutingRequests())
            DebugUtils.LogError(error + IssueKey);
    }
}
