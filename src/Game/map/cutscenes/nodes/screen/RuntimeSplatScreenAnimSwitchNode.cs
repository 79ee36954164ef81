/*
 * Turns the splash effect on or off when activated, then finishes on its first step.
 */
namespace Marrowick.Game;

public sealed class RuntimeSplatScreenAnimSwitchNode(SplatScreenAnimSwitchNode node)
    : RuntimeBaseNode<SplatScreenAnimSwitchNode>(node)
{
    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        if (Node.splatScreenOn)
        {
            // The returned controller isn't used; the call matters for what fetching it does and
            // for the error logged if it is missing.
            RuntimeSplatScreenAnimNode.FindController();
            return;
        }
        var manager = SplatScreenManager.Instance;
        if (manager == null)
            DebugUtils.LogError("Couldn't find SplatScreenManager", maxRepetitions: 1);
        else
            manager.TryDisableSplatScreen();
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) => Finish(runtimeMapCutscene);
}
