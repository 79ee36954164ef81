/*
 * Asks the server's cheat endpoint to advance a quest by a given amount; the reply is parsed as a
 * QuestStatusResponse.
 */
namespace Marrowick.Game;

public sealed class QuestCheatAdvanceRequest : AQuestRequest
{
    public QuestCheatAdvanceRequest(
        int questId, int amountToAdvance, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(questId, "cheats/quest/advance", onSuccess, onFailure, typeof(QuestStatusResponse))
    {
        AmountToAdvance = amountToAdvance;
        RequestParams["amountToAdvance"] = amountToAdvance;
    }

    public int AmountToAdvance { get; }
}
