/*
 * Invokes the event bound to the node's parameter through ProtectedInvoke, then finishes in the
 * same step.
 */
namespace Marrowick.Game;

public sealed class RuntimeTriggerEventNode(TriggerEventNode node) : RuntimeBaseNode<TriggerEventNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        InvokeUtils.ProtectedInvoke(runtimeMapCutscene.Read(Node.eventNameParam).eventValue);
        return Finish(runtimeMapCutscene);
    }
}
