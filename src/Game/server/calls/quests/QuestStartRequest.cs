namespace Marrowick.Game;

/// <summary>The player begins a quest.</summary>
public sealed class QuestStartRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/start", onSuccess, onFailure, typeof(QuestStatusResponse));
