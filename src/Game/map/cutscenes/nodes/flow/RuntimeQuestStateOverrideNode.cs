/*
 * Overrides a quest's state on the map and finishes at once; an empty lookup changes nothing.
 */
namespace Marrowick.Game;

public sealed class RuntimeQuestStateOverrideNode(QuestStateOverrideNode node)
    : RuntimeBaseNode<QuestStateOverrideNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var lookup = runtimeMapCutscene.Read(Node.questLookupParam).stringValue;
        if (lookup.Length > 0)
        {
            MapQuestStateManager.Instance.OverrideMapQuestState(lookup, Node.questState);
            // Refreshed after the override, so that the spawns are worked out with the new state.
            if (Node.refreshCharacterSpawns)
                MapCharacterManager.Refresh(updateEvenDuringStoryMode: true);
        }
        return Finish(runtimeMapCutscene);
    }
}
