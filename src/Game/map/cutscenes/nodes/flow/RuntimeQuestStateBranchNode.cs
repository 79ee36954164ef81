/*
 * Finishes the node, then fires the complete or the not-complete output for the quest found by its
 * lookup string.
 */
namespace Marrowick.Game;

public sealed class RuntimeQuestStateBranchNode(QuestStateBranchNode node)
    : RuntimeBaseNode<QuestStateBranchNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        Finish(runtimeMapCutscene);
        var lookup = runtimeMapCutscene.Read(Node.questLookupParam).stringValue;
        // An empty lookup counts as not complete, and the quest manager is not asked.
        var isComplete = lookup.Length > 0
            && QuestManager.Instance.IsQuestWithIdCompleted(QuestManager.GetQuestIdFromLookup(lookup));
        runtimeMapCutscene.FireOutput(
            this, isComplete ? QuestStateBranchNode.kOutputComplete : QuestStateBranchNode.kOutputNotComplete);
        return NodeStepResult.Done;
    }
}
