using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeWaitForTapNode(WaitForTapNode node) : RuntimeBaseNode<WaitForTapNode>(node)
{
    private CutsceneWaitForTap_MapTap? cutsceneWaitForTap;
    private bool tapped;
    private float timeout;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var region = runtimeMapCutscene.Read(Node.tapRegion).gameObjectValue;
        if (region == null)
        {
            DebugUtils.LogError("WaitForTapNode tapRegion is null!");
            return;
        }
        cutsceneWaitForTap = region.GetComponent<CutsceneWaitForTap_MapTap>();
        if (cutsceneWaitForTap == null)
        {
            DebugUtils.LogError("WaitForTapNode tapRegion has no CutsceneWaitForTap_MapTap!");
            return;
        }
        tapped = false;
        cutsceneWaitForTap.RegisterCutsceneNode(this, () => tapped = true);
        runtimeMapCutscene.AddCleanupAction(Unregister);
        timeout = runtimeMapCutscene.ReadOrNull(Node.timeout)?.randFloatValue ?? -1;
        if (timeout < 0)
            timeout = float.MaxValue;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        timeout -= Runtime.Clock.FrameTime;
        if (timeout >= 0 && !tapped)
            return NodeStepResult.Busy;
        Unregister();
        runtimeMapCutscene.FireOutput(this, timeout < 0 ? WaitForTapNode.kOutputTimedOut : WaitForTapNode.kOutputTap);
        return Finish(runtimeMapCutscene);
    }

    private void Unregister()
    {
        if (cutsceneWaitForTap != null)
            cutsceneWaitForTap.UnregisterCutsceneNode(this);
    }
}
