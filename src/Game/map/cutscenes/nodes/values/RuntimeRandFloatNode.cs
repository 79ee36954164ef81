/*
 * Reads both bounds when the node is stepped, draws a number between them into the binding and
 * finishes in that same step.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeRandFloatNode(RandFloatNode node) : RuntimeBaseNode<RandFloatNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var (min, max) = (runtimeMapCutscene.Read(Node.minParam), runtimeMapCutscene.Read(Node.maxParam));
        runtimeMapCutscene.SetRuntimeBinding(
            Node.bindingName, new BindingValue(Runtime.Random.Range(min.floatValue, max.floatValue)));
        return Finish(runtimeMapCutscene);
    }
}
