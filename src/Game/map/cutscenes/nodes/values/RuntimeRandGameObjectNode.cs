/*
 * Draws an object by weight into a binding within one step; if no option yields an object, null is
 * bound.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeRandGameObjectNode(RandGameObjectNode node) : RuntimeBaseNode<RandGameObjectNode>(node)
{
    /// <summary>
    /// Kept for the node's lifetime, so decay builds up. Surplus weights are cut off to keep each
    /// index valid.
    /// </summary>
    private readonly DecayingWeights m_Weights = new(node.weights.Take(node.options.Count), node.decay);

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        SceneObject? chosen = null;
        m_Weights.Draw(i =>
        {
            chosen = runtimeMapCutscene.Read(Node.options[i]).gameObjectValue;
            return chosen != null;
        });
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(chosen));
        return Finish(runtimeMapCutscene);
    }
}
