namespace Marrowick.Game;

public sealed class RuntimeRandomChoiceNode(RandomChoiceNode node) : RuntimeBaseNode<RandomChoiceNode>(node)
{
    private readonly DecayingWeights weights = new(node.weights, node.decay);

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var choice = weights.Draw();
        if (choice >= 0)
            runtimeMapCutscene.FireOutput(this, choice);
        return NodeStepResult.Done;
    }
}
