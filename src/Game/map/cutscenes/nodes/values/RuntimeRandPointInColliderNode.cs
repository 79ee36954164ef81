/*
 * Stores a random point from one of an object's colliders and finishes in the same step. A missing
 * object or one without colliders gives (0, 0).
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeRandPointInColliderNode(RandPointInColliderNode node)
    : RuntimeBaseNode<RandPointInColliderNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var point = Vector2.Zero;
        var thing = runtimeMapCutscene.Read(Node.colliderGameObj).gameObjectValue;
        // The collider is drawn by its index, so a large one gets no extra weight.
        if (thing != null && thing.GetComponents<Collider>() is { Count: > 0 } colliders)
            point = RandomUtils.GetRandomPointInCollider(colliders[Runtime.Random.Range(0, colliders.Count)]);
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(point.X, point.Y));
        return Finish(runtimeMapCutscene);
    }
}
