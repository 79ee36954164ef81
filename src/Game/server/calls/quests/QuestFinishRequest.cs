namespace Marrowick.Game;

/// <summary>The player gets what a quest pays.</summary>
public sealed class QuestFinishRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/finish", onSuccess, onFailure, typeof(QuestFinishResponse));
