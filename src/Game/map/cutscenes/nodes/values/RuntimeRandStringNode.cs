namespace Marrowick.Game;

public sealed class RuntimeRandStringNode(RandStringNode node) : RuntimeBaseNode<RandStringNode>(node)
{
    private readonly DecayingWeights weights = new(node.weights, node.decay);

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var text = Node.options.ElementAtOrDefault(weights.Draw()) ?? "";
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(text));
        return Finish(runtimeMapCutscene);
    }
}
