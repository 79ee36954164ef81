using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Texts for the rewards that only the top places receive.</summary>
internal static class MiniGamePrizeLabels
{
    /// <summary>The pass is only sold to owners of the basic pass. It means nothing to others.</summary>
    public static bool IsDiscountShown => DashboardManager.Instance.HasPurchasedSecretMenu;

    /// <param name="isExplained">Whether the texts say where the discount counts and what is free.</param>
    public static void Show(int rank, Label? discount, Label? totemTime, bool isExplained = false)
    {
        var minutes = MiniGamesUtil.GetTotemMinutesForRank(rank);
        var percent = IsDiscountShown ? MiniGamesUtil.GetDiscountForRank(rank) : 0;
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
