/*
 * Draws a random boolean into a binding within one step. With weight 0.25 a draw below 0.25 gives
 * true, and 0.25 itself gives false.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeRandBoolNode(RandBoolNode node) : RuntimeBaseNode<RandBoolNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var weight = runtimeMapCutscene.Read(Node.weightParam).floatValue;
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(Runtime.Random.Value < weight));
        return Finish(runtimeMapCutscene);
    }
}
