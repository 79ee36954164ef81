using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Texts for the rewards that only the top places receive.</summary>
internal static class MiniGamePrizeLabels
{
    public static void Show(int rank, Label? discount, Label? totemTime)
    {
        Show(
            discount, MiniGamesUtil.GetDiscountForRank(rank),
            "{0}" + StringManager.Instance.GetString("Collections:AppendDiscount"));
        Show(
            totemTime, MiniGamesUtil.GetTotemMinutesForRank(rank),
            "<sprite name=\"energy\">" + StringManager.Instance.GetString("Util:TimeFormat:Mins", ["{0}"]));
    }

    private static void Show(Label? label, int number, string text)
    {
        if (label == null)
            return;
        label.SceneObject.IsActive = number > 0;
        label.Text = text.Replace("{0}", $"{number}", StringComparison.Ordinal);
    }
}
