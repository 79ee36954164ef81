/*
 * Applies the start options for input and HUD in its first step, then finishes. Each change
 * registers its own undo with the run, so it lasts until the cutscene ends, not just while this
 * node is active.
 */
namespace Marrowick.Game;

public sealed class RuntimeStartNode(StartNode node) : RuntimeBaseNode<StartNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (Node.disablePlayerMapInput)
            DisableInput(runtimeMapCutscene);
        if (Node.hideHUD)
            HideHud(runtimeMapCutscene);
        return Finish(runtimeMapCutscene);
    }

    private static void DisableInput(RuntimeMapCutscene run)
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input == null)
            return;
        input.PushDisable();
        run.AddCleanupAction(() =>
        {
            // Checked again because the input object may be gone by the time the run ends.
            if (input != null)
                input.PopDisable();
        });
    }

    private static void HideHud(RuntimeMapCutscene run)
    {
        // The flag is cleared only by the run that set it; one already set is left for its owner.
        if (!SceneManager.Instance.StoryInProgress)
        {
            SceneManager.Instance.StoryInProgress = true;
            run.AddCleanupAction(static () => SceneManager.InstanceOrNull?.StoryInProgress = false);
        }
        MapSceneManager.Instance.PushHideExtraMapChangeDoobers();
        run.AddCleanupAction(static () => MapSceneManager.InstanceOrNull?.PopHideExtraMapChangeDoobers());
    }
}
