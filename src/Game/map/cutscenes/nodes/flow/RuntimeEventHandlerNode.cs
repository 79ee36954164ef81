/*
 * Finishes on its first step, with no work of its own.
 */
namespace Marrowick.Game;

public sealed class RuntimeEventHandlerNode(EventHandlerNode node) : RuntimeBaseNode<EventHandlerNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) => Finish(runtimeMapCutscene);
}
