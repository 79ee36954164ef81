/*
 * Holds a cutscene until a map object is tapped or a countdown runs out. OnActivate registers a
 * callback with the object's tap component, and that callback sets m_Tapped. OnStep polls the flag
 * and the countdown, then unregisters, fires the output for the outcome and finishes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeWaitForTapNode(WaitForTapNode node) : RuntimeBaseNode<WaitForTapNode>(node)
{
    private CutsceneWaitForTap_MapTap? m_CutsceneWaitForTap;
    private bool m_Tapped;
    private float m_Timeout;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var region = runtimeMapCutscene.Read(Node.tapRegion).gameObjectValue;
        if (region == null)
        {
            DebugUtils.LogError("WaitForTapNode tapRegion is null!");
            return;
        }
        m_CutsceneWaitForTap = region.GetComponent<CutsceneWaitForTap_MapTap>();
        if (m_CutsceneWaitForTap == null)
        {
            DebugUtils.LogError("WaitForTapNode tapRegion has no CutsceneWaitForTap_MapTap!");
            return;
        }
        m_Tapped = false;
        m_CutsceneWaitForTap.RegisterCutsceneNode(this, () => m_Tapped = true);
        runtimeMapCutscene.AddCleanupAction(Unregister);
        m_Timeout = runtimeMapCutscene.ReadOrNull(Node.timeout)?.randFloatValue ?? -1;
        // A negative or missing timeout becomes float.MaxValue. Subtracting a frame time from it
        // changes nothing at float precision, so the countdown never ends.
        if (m_Timeout < 0)
            m_Timeout = float.MaxValue;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        m_Timeout -= Runtime.Clock.FrameTime;
        if (m_Timeout >= 0 && !m_Tapped)
            return NodeStepResult.Busy;
        Unregister();
        // The countdown decides first: a tap noticed in the same step in which it drops below 0 is
        // reported as timed out.
        runtimeMapCutscene.FireOutput(this, m_Timeout < 0 ? WaitForTapNode.kOutputTimedOut : WaitForTapNode.kOutputTap);
        return Finish(runtimeMapCutscene);
    }

    private void Unregister()
    {
        if (m_CutsceneWaitForTap != null)
            m_CutsceneWaitForTap.UnregisterCutsceneNode(this);
    }
}
