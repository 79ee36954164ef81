namespace Marrowick.Game;

/// <summary>Starts a quest.</summary>
public sealed class QuestStartRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/start", onSuccess, onFailure, typeof(QuestStatusResponse));
