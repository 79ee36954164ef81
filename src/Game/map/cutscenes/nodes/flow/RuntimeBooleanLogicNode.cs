/*
 * Holds a node back until its input latches satisfy the chosen logic, then finishes on its first
 * step.
 */
namespace Marrowick.Game;

public sealed class RuntimeBooleanLogicNode(BooleanLogicNode node) : RuntimeBaseNode<BooleanLogicNode>(node)
{
    public override bool ShouldActivate()
    {
        // With no latches at all, AND is satisfied and OR is not.
        if (Node.type == BooleanLogicNode.Type.AND)
            return inputLatches.All(static isSet => isSet);
        if (Node.type == BooleanLogicNode.Type.OR)
            return inputLatches.Any(static isSet => isSet);
        DebugUtils.LogError("unknown BooleanLogicNode.Type");
        return false;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) => Finish(runtimeMapCutscene);
}
