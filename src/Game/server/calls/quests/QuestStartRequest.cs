/*
 * Asks the server to start a quest; the reply brings quest status only.
 */
namespace Marrowick.Game;

public sealed class QuestStartRequest(int questId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AQuestRequest(questId, "game/quest/start", onSuccess, onFailure, typeof(QuestStatusResponse));
