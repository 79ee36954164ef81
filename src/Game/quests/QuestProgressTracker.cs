namespace Marrowick.Game;

/// <summary>Knows which progress the player has not seen yet. There is none without quests.</summary>
[Unbuilt("quests")]
public sealed class QuestProgressTracker
{
    public void MarkQuestProgressViewed(int questId) { }
}
