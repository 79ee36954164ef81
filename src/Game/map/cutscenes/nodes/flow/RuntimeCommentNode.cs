/*
 * Does no work when run: it finishes on its first step.
 */
namespace Marrowick.Game;

public sealed class RuntimeCommentNode(CommentNode node) : RuntimeBaseNode<CommentNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) => Finish(runtimeMapCutscene);
}
