/*
 * Asks the server to skip a quest; the reply brings quest and player status.
 */
namespace Marrowick.Game;

public sealed class QuestSkipRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/skip", onSuccess, onFailure, typeof(QuestAndPlayerStatusResponse));
