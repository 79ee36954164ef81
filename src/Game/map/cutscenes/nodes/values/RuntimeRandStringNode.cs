/*
 * Binds one string, picked from the node's options by a weighted draw, and finishes in the same
 * step; an index without an option gives "".
 */
namespace Marrowick.Game;

public sealed class RuntimeRandStringNode(RandStringNode node) : RuntimeBaseNode<RandStringNode>(node)
{
    private readonly DecayingWeights m_Weights = new(node.weights, node.decay);

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var text = Node.options.ElementAtOrDefault(m_Weights.Draw()) ?? "";
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(text));
        return Finish(runtimeMapCutscene);
    }
}
