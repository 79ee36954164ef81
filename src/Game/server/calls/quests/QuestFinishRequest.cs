namespace Marrowick.Game;

/// <summary>Claims the reward of a quest.</summary>
public sealed class QuestFinishRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/finish", onSuccess, onFailure, typeof(QuestFinishResponse));
