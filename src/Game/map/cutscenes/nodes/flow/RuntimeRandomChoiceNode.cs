/*
 * Draws one weighted output per step and fires it.
 */
namespace Marrowick.Game;

public sealed class RuntimeRandomChoiceNode(RandomChoiceNode node) : RuntimeBaseNode<RandomChoiceNode>(node)
{
    /// <summary>
    /// Lives as long as this node, so decay carries over between draws.
    /// </summary>
    private readonly DecayingWeights m_Weights = new(node.weights, node.decay);

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var choice = m_Weights.Draw();
        // A negative draw fires no output.
        if (choice >= 0)
            runtimeMapCutscene.FireOutput(this, choice);
        return NodeStepResult.Done;
    }
}
