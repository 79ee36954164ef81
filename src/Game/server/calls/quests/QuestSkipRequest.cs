namespace Marrowick.Game;

/// <summary>The player pays to be done with a quest.</summary>
public sealed class QuestSkipRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/skip", onSuccess, onFailure, typeof(QuestAndPlayerStatusResponse));
