/*
 * Destroys the object named by the node's parameter in one step, at once or after a delay, and
 * finishes even when there is nothing to destroy.
 */
namespace Marrowick.Game;

public sealed class RuntimeDeleteNode(DeleteNode node) : RuntimeBaseNode<DeleteNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var thing = runtimeMapCutscene.ReadOrNull(Node.gameObjectParam, nullOk: true)?.gameObjectValue;
        if (thing != null)
        {
            var delay = runtimeMapCutscene.Read(Node.destroyDelayParam).floatValue;
            // Zero and negative delays both destroy at once.
            if (delay > 0)
                thing.DestroyAfter(delay);
            else
                thing.Destroy();
        }
        return Finish(runtimeMapCutscene);
    }
}
