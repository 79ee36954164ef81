/*
 * Changes the state of a map group in one of three ways, picked in OnActivate: a selection screen,
 * MapManager, or MapSceneManager for a change on the client only. Each way reports back through a
 * callback that sets m_IsDoneOk or m_IsDoneCancel. OnStep polls these flags: a cancel requests an
 * abort of the script, while success plays the optional flourish and finishes.
 */
namespace Marrowick.Game;

public sealed class RuntimeMapGroupStateNode(MapGroupStateNode node) : RuntimeBaseNode<MapGroupStateNode>(node)
{
    /// <summary>
    /// While this and m_IsDoneCancel are both false, the change is pending and OnStep stays busy.
    /// OnActivate resets both before it starts a change.
    /// </summary>
    private bool m_IsDoneOk;
    private bool m_IsDoneCancel;

    /// <summary>
    /// The node's style counts only when its override is set. The selection screen does not use
    /// this and passes Default.
    /// </summary>
    private GroupTransition.TransitionSpeed Speed =>
        Node.transitionStyleOverride ? Node.transitionStyle : GroupTransition.TransitionSpeed.Default;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        (m_IsDoneOk, m_IsDoneCancel) = (false, false);
        var groupName = runtimeMapCutscene.Read(Node.mapGroupParam).stringValue;
        if (Node.useSelectionUI)
        {
            LetPlayerChoose(groupName);
            return;
        }
        var stateName = runtimeMapCutscene.Read(Node.mapStateParam).stringValue;
        var sound = runtimeMapCutscene.Read(Node.stateChangeSfx).fmodEventRefValue;
        if (sound.Length == 0)
            sound = MapGroupStateNode.kDefaultStateChangeSfx;
        if (Node.clientChangeOnly)
            Show(runtimeMapCutscene, groupName, stateName, sound);
        else
            MapManager.Instance.SetGroupState(groupName, stateName, Speed, OnChanged, sound);

        // A refused change sets the cancel flag, so the next OnStep aborts the script instead of
        // running later nodes against a map in the wrong state.
        void OnChanged(bool success)
        {
            if (!success)
            {
                DebugUtils.LogError($"Aborting cutscene '{runtimeMapCutscene.mapCutscene}' because a map change "
                    + "specified by the cutscene was not executed successfully!");
            }
            (m_IsDoneOk, m_IsDoneCancel) = (success, !success);
        }
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (m_IsDoneCancel)
            return NodeStepResult.RequestScriptAbort;
        if (!m_IsDoneOk)
            return NodeStepResult.Busy;
        var flourish = runtimeMapCutscene.Read(Node.flourishSfx).fmodEventRefValue;
        if (flourish.Length > 0)
            AudioManager.Instance.PlaySound(flourish);
        return Finish(runtimeMapCutscene);
    }

    /// <summary>
    /// Opens the selection screen and maps its result to the flags. Anything but Success aborts the
    /// cutscene, including the player cancelling. An unexpected value is logged and also treated as
    /// a cancel, so that OnStep does not wait forever.
    /// </summary>
    private void LetPlayerChoose(string groupName)
    {
        MapSceneManager.Instance.PushMapGroupSelectUI(
            groupName, null, 0, false, GroupTransition.TransitionSpeed.Default, result =>
            {
                if (result == SuccessFailCancel.Success)
                {
                    m_IsDoneOk = true;
                    return;
                }
                if (result is not (SuccessFailCancel.Failure or SuccessFailCancel.UserCancel))
                    DebugUtils.LogError($"unexpected result enum: {result}");
                m_IsDoneCancel = true;
            });
        // Restores the town's music after the selection screen, which has its own.
        MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBongosON);
    }

    /// <summary>
    /// Changes only the scene. The callback takes no result, so this path can set m_IsDoneOk but
    /// never the cancel flag.
    /// </summary>
    private void Show(RuntimeMapCutscene run, string groupName, string stateName, string sound)
    {
        var town = MapSceneManager.Instance;
        // Must be read before the change below, since the cleanup action puts this state back. If
        // the group already shows the wanted state, there is nothing to restore.
        var present = town.GetGroupState(groupName);
        if (Node.restoreOnExit && present != stateName)
        {
            // Looks the manager up again when the cleanup runs and skips the restore if there is
            // none by then.
            run.AddCleanupAction(
                () => MapSceneManager.InstanceOrNull?.SetGroupState(groupName, present, Speed));
        }
        town.SetGroupState(groupName, stateName, Speed, () => m_IsDoneOk = true, sound);
    }
}
