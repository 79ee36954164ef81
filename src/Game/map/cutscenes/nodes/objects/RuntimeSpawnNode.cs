/*
 * Copies a prefab in one step, applies the optional overrides to the copy, binds it for later
 * nodes and registers its removal. A missing prefab creates nothing, but the node still finishes.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeSpawnNode(SpawnNode node) : RuntimeBaseNode<SpawnNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var prefab = runtimeMapCutscene.Read(Node.prefab).gameObjectValue;
        if (prefab != null)
            Spawn(runtimeMapCutscene, prefab);
        return Finish(runtimeMapCutscene);
    }

    private void Spawn(RuntimeMapCutscene run, SceneObject prefab)
    {
        var parent = Node.setParent ? run.ReadOrNull(Node.parentParam)?.gameObjectValue : null;
        // The parent takes precedence, then the scene of the cutscene's root, then a plain copy
        // without a given place.
        var copy = parent != null ? prefab.CopyUnder(parent)
            : run.sceneRoot != null && run.sceneRoot.Scene is { } scene ? prefab.CopyInto(scene)
            : prefab.Copy();
        copy.Name = Node.bindingName;
        // The parameter has only two coordinates, so z becomes 0.
        if (Node.overridePosition && run.ReadOrNull(Node.worldPositionParam) is { } place)
            copy.Transform.Position = new Vector3(place.vector2Value, 0);
        if (Node.overrideScale && run.ReadOrNull(Node.worldScaleParam) is { } scale)
        {
            var present = copy.Transform.Scale;
            copy.Transform.LocalScale = new Vector3(scale.vector2Value / new Vector2(present.X, present.Y), 0);
        }
        if (Node.overrideLayer)
            RuntimeSetRenderLayerNode.Move(copy, Node.layerName);
        // A blank name leaves the copy unbound, so later nodes can't refer to it by name.
        if (!string.IsNullOrWhiteSpace(Node.bindingName))
            run.SetRuntimeBinding(Node.bindingName, new BindingValue(copy));
        // Captures the copy itself, so rebinding the name later doesn't change what is destroyed.
        if (Node.deleteOnExit)
            run.AddCleanupAction(() => GameObjectUtils.SafeDestroy(copy));
        if (Node.hide)
            copy.IsActive = false;
    }
}
