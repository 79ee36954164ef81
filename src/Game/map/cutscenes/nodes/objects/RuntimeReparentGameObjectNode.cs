/*
 * Moves an object below another parent, or to no parent, in one step. With restoreOnExit, Hang
 * also registers a cleanup action that moves it back later.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeReparentGameObjectNode(ReparentGameObjectNode node)
    : RuntimeBaseNode<ReparentGameObjectNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var thing = runtimeMapCutscene.Read(Node.gameObjectParam).gameObjectValue;
        var parent = runtimeMapCutscene.Read(Node.parentObjectParam).gameObjectValue;
        if (thing == null)
            DebugUtils.LogError($"couldn't find gameobject for: {Node.gameObjectParam}");
        else
            Hang(runtimeMapCutscene, thing, parent == null ? null : parent);
        return Finish(runtimeMapCutscene);
    }

    private void Hang(RuntimeMapCutscene run, SceneObject thing, SceneObject? parent)
    {
        var oldParentObject = thing.Parent;
        // Without resetPosition the object keeps its place in the world. With it, the object lands
        // on the new parent's origin.
        thing.SetParent(parent, keepWorld: !Node.resetPosition);
        if (Node.resetPosition && parent != null)
            thing.Transform.LocalPosition = Vector3.Zero;
        // An object that had no parent gets no cleanup action.
        if (!Node.restoreOnExit || oldParentObject == null)
            return;
        // Delayed, since the parent may be in the process of being destroyed.
        run.AddCleanupAction(() => DelayedCallbackExecutor.Instance.Add(() =>
        {
            // Checked again because either object may be gone by the time the delayed call runs.
            if (thing != null && oldParentObject != null)
                thing.SetParent(oldParentObject);
        }));
    }
}
