/*
 * Copies the page number into the streaming manager's currentPage and finishes in the same step;
 * without a manager, nothing is changed.
 */
namespace Marrowick.Game;

public sealed class RuntimeSetStreamingPageNode(SetStreamingPageNode node)
    : RuntimeBaseNode<SetStreamingPageNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var town = MapStreamingManager.Instance;
        if (town != null)
            town.currentPage = runtimeMapCutscene.Read(Node.pageParam).intValue;
        return Finish(runtimeMapCutscene);
    }
}
