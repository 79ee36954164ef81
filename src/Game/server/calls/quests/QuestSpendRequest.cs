namespace Marrowick.Game;

/// <summary>The player gives what a quest asks for.</summary>
public sealed class QuestSpendRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/spend", onSuccess, onFailure, typeof(QuestAndPlayerStatusResponse));
