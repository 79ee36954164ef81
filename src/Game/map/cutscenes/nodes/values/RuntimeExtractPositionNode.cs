/*
 * Copies an object's world X and Y into a binding and finishes in the same step.
 */
using System.Numerics;

namespace Marrowick.Game;

public sealed class RuntimeExtractPositionNode(ExtractPositionNode node) : RuntimeBaseNode<ExtractPositionNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var thing = runtimeMapCutscene.Read(Node.prefab).gameObjectValue;
        // A missing object gives (0, 0), so the binding is written in either case.
        var place = thing == null ? Vector3.Zero : thing.Transform.Position;
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(place.X, place.Y));
        return Finish(runtimeMapCutscene);
    }
}
