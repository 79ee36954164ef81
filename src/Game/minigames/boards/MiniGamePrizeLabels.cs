using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Texts for the rewards that only the top places receive.</summary>
internal static class MiniGamePrizeLabels
{
    public static void Show(int rank, Label? discount, Label? totemTime)
    {
        var (percent, minutes) = (MiniGamesUtil.GetDiscountForRank(rank), MiniGamesUtil.GetTotemMinutesForRank(rank));
        Show(discount, percent, StringManager.Instance.GetString("MinigameLeaderboardModal:PassDiscount", percent));
        Show(totemTime, minutes, "<sprite name=\"energy\">" + TimeFormatUtils.TextFormatTimeToTwoUnits(minutes * 60));
    }

    private static void Show(Label? label, int number, string text)
    {
        if (label != null)
            (label.SceneObject.IsActive, label.Text) = (number > 0, text);
    }
}
