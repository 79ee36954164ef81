namespace Marrowick.Game;

/// <summary>Reports that the player has followed the link of a quest.</summary>
public sealed class QuestCompleteLinkRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/link/complete", onSuccess, onFailure, typeof(QuestAndPlayerStatusResponse));
