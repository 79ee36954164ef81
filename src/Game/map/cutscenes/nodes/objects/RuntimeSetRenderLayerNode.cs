/*
 * Puts an object and its descendants on a named render layer as soon as the node is activated, so
 * OnStep only has to finish. RuntimeSpawnNode uses Move for its copies too.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeSetRenderLayerNode(SetRenderLayerNode node) : RuntimeBaseNode<SetRenderLayerNode>(node)
{
    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        Move(
            runtimeMapCutscene.Read(Node.gameObjectParam).gameObjectValue,
            runtimeMapCutscene.Read(Node.layerName).stringValue);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) => Finish(runtimeMapCutscene);

    /// <summary>Moves an object to a layer. Unknown layers are ignored, since no camera would draw them.</summary>
    internal static void Move(SceneObject? thing, string layerName)
    {
        // A negative index marks an unknown name, and the object then keeps its layer.
        var layer = RenderLayers.GetLayer(layerName);
        if (layer.index >= 0)
            RenderLayers.SetLayerRecursively(thing, layer.index);
    }
}
