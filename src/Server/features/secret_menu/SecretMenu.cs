namespace Marrowick.Server;

/// <summary>
/// Rewards of an episode: one free row, and two that passes unlock. Unclaimed rewards are kept after the end.
/// </summary>
internal static class SecretMenu
{
    private const string Pass = "secretMenu";
    private const string PremiumPass = "secretMenuPremium";

    [Grants(Pass, PremiumPass)]
    public static IEnumerable<ItemQuantity>? Open(Turn turn, ItemQuantity pass)
    {
        if (turn.State<EpisodeState>().Running is not { } episode)
            return [];
        if (pass.Type == Pass)
        {
            if (!episode.HasPass)
                EventPlays.AddFromPass(turn);
            episode.HasPass = true;
            return null;
        }
        episode.HasPremiumPass = true;
        Profiles.ShowPass(turn, episode.Id);
        return null;
    }

    /// <summary>The premium pass can also be bought after the other one.</summary>
    [Offers(Pass, PremiumPass)]
    public static bool IsOffered(Turn turn, ItemQuantity pass) =>
        turn.State<EpisodeState>().Running is { } episode
        && (pass.Type == Pass ? !episode.HasPass : episode is { HasPass: true, HasPremiumPass: false });

    /// <summary>More of the episode's currency does not help players who lack only the last free reward, or none.</summary>
    [Offers("totem")]
    public static bool IsUseful(Turn turn, ItemQuantity totem) =>
        turn.Rules.Get<TotemTable>().Totems.First(row => row.Id == totem.RefId).Type != Totems.EpisodeCurrency
        || turn.State<EpisodeState>().Running is not { HasPass: false }
        || turn.Rules.Get<SecretMenuTable>().SecretMenu.Free is not [.., var nextToLast, _]
        || Episodes.CountCurrency(turn) < nextToLast.Threshold;

    public static MeterNode[] Describe(Turn turn, EpisodeRecord episode, IEnumerable<SecretMenuTable.Node> nodes) =>
    [
        .. nodes.Select(node =>
        {
            var claims = episode.Claims.GetValueOrDefault(node.Id);
            return new MeterNode(
                node.Threshold,
                Rewards.Describe(turn, FindReward(turn, episode, node))!,
                node.IsChased,
                node.Interval == 0 && claims > 0,
                node.Interval > 0,
                node.Interval,
                node.Interval > 0 ? claims : 0);
        }),
    ];

    /// <summary>Gives the reward: once, or for each interval if it repeats.</summary>
    /// <exception cref="RefusedException">The player has not earned it.</exception>
    public static void Claim(Turn turn, EpisodeRecord episode, SecretMenuTable.Node node, int balance)
    {
        var claims = episode.Claims.GetValueOrDefault(node.Id);
        if (claims > 0 && node.Interval == 0)
            return;
        if (!IsReady(turn, episode, node, balance))
            throw new RefusedException($"reward {node.Id} of the secret menu is not earned");
        // Determined first, because the reward may change once it counts as claimed.
        var rewardId = FindReward(turn, episode, node);
        episode.Claims[node.Id] = claims + 1;
        if (rewardId != node.RewardId)
            episode.Substituted.Add(node.Id);
        episode.LastClaimAt = turn.Now;
        turn.Grant(Rewards.ById(rewardId));
    }

    public static bool IsReady(Turn turn, EpisodeRecord episode, SecretMenuTable.Node node, int balance)
    {
        var menu = turn.Rules.Get<SecretMenuTable>().SecretMenu;
        var claims = episode.Claims.GetValueOrDefault(node.Id);
        return (!menu.Pass.Contains(node) || episode.HasPass)
            && (!menu.Premium.Contains(node) || episode.HasPremiumPass)
            && (node.Interval > 0 ? balance >= node.ThresholdAfter(claims) : claims == 0 && balance >= node.Threshold);
    }

    /// <summary>Number of clothes in the menu that the player's character already owns.</summary>
    public static int CountClothes(Turn turn) => turn.Rules.Get<SecretMenuTable>().SecretMenu.AllNodes
        .SelectMany(node => turn.Rules.Get<RewardTable>().ContentsOf(node.RewardId))
        .Count(item => item.Type == "avatarItem" && Wardrobe.Owns(turn, item.RefId));

    /// <summary>Replaces the reward if the player already owns it or has no use for it.</summary>
    private static int FindReward(Turn turn, EpisodeRecord episode, SecretMenuTable.Node node)
    {
        var isReplaced = episode.Claims.ContainsKey(node.Id)
            ? episode.Substituted.Contains(node.Id)
            : !turn.CanOffer(Rewards.ById(node.RewardId));
        return isReplaced ? turn.Rules.Get<SecretMenuTable>().SecretMenu.SubstituteRewardId : node.RewardId;
    }
}
