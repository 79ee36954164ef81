/*
 * Switches an object on or off in one step and can register a cleanup action that puts its earlier
 * state back.
 */
namespace Marrowick.Game;

public sealed class RuntimeEnableGameObjectNode(EnableGameObjectNode node)
    : RuntimeBaseNode<EnableGameObjectNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var thing = runtimeMapCutscene.Read(Node.gameObjectParam).gameObjectValue;
        if (thing != null)
        {
            // Must be read before the change, because the cleanup action captures this value.
            var wasActive = thing.IsActive;
            thing.IsActive = Node.setEnabled == EnableGameObjectNode.SetTo.Enabled;
            if (Node.restoreOnExit)
                runtimeMapCutscene.AddCleanupAction(() => GameObjectUtils.LazySetActive(thing, wasActive));
        }
        return Finish(runtimeMapCutscene);
    }
}
