using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Texts for the rewards that only the top places receive.</summary>
internal static class MiniGamePrizeLabels
{
    /// <param name="isExplained">Whether the texts say where the discount counts and what is free.</param>
    public static void Show(int rank, Label? discount, Label? totemTime, bool isExplained = false)
    {
        var (percent, minutes) = (MiniGamesUtil.GetDiscountForRank(rank), MiniGamesUtil.GetTotemMinutesForRank(rank));
        Show(discount, percent, StringManager.Instance.GetString(
            isExplained ? "MinigameLeaderboardModal:PassDiscountInMenu" : "MinigameLeaderboardModal:PassDiscount", percent));
        var time = TimeFormatUtils.TextFormatTimeToTwoUnits(minutes * 60);
        Show(totemTime, minutes, isExplained
            ? StringManager.Instance.GetString("MinigameLeaderboardModal:FreeEnergy", [time])
            : $"<sprite name=\"energy\">{time}");
    }

    private static void Show(Label? label, int number, string text)
    {
        if (label != null)
            (label.SceneObject.IsActive, label.Text) = (number > 0, text);
    }
}
