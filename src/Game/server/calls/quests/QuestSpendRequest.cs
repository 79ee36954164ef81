namespace Marrowick.Game;

/// <summary>Hands over the items that a quest asks for.</summary>
public sealed class QuestSpendRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/spend", onSuccess, onFailure, typeof(QuestAndPlayerStatusResponse));
