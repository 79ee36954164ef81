namespace Marrowick.Game;

/// <summary>For developers: some of what a quest counts has been done.</summary>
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
