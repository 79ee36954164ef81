/*
 * Reads the condition, finishes the node and then fires either the true or the false output, so a
 * step never fires both.
 */
namespace Marrowick.Game;

public sealed class RuntimeBoolBranchNode(BoolBranchNode node) : RuntimeBaseNode<BoolBranchNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var isTrue = runtimeMapCutscene.Read(Node.branchCondition).boolValue;
        Finish(runtimeMapCutscene);
        runtimeMapCutscene.FireOutput(this, isTrue ? BoolBranchNode.kOutputTrue : BoolBranchNode.kOutputFalse);
        return NodeStepResult.Done;
    }
}
