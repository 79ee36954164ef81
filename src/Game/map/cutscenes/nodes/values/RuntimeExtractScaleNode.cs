/*
 * Copies the X and Y of an object's scale into a binding within one step; a missing object gives
 * (0, 0).
 */
using System.Numerics;

namespace Marrowick.Game;

public sealed class RuntimeExtractScaleNode(ExtractScaleNode node) : RuntimeBaseNode<ExtractScaleNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var thing = runtimeMapCutscene.Read(Node.prefab).gameObjectValue;
        var isLocal = runtimeMapCutscene.Read(Node.localScale).boolValue;
        // An unrotated object of local scale 3 under a parent of scale 2 gives 3 or 6.
        var scale = thing == null ? Vector3.Zero : isLocal ? thing.Transform.LocalScale : thing.Transform.Scale;
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(scale.X, scale.Y));
        return Finish(runtimeMapCutscene);
    }
}
