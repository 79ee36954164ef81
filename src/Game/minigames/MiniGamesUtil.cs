namespace Marrowick.Game;

public static class MiniGamesUtil
{
    /// <summary>The last place that earns each prize; the pictures are named after the first.</summary>
    private static readonly (int LastRank, int Picture)[] s_Prizes =
        [(2, 1), (3, 3), (6, 4), (10, 7), (25, 11), (35, 26), (50, 36)];

    [Unbuilt("arcade")]
    public static List<MiniGame> AllMiniGamesList => [];

    public static AssetInfo? GetPrizeRewardAsset(int rank)
    {
        var prize = Array.Find(s_Prizes, prize => rank >= 1 && rank <= prize.LastRank);
        return prize.Picture == 0 ? null : new AssetInfo("bundle_minigames", $"minigame_grand_prize{prize.Picture}");
    }
}
