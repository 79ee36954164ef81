namespace Marrowick.Server;

/// <summary>Rewards of the secret menu.</summary>
internal sealed record SecretMenuTable(SecretMenuTable.Menu SecretMenu)
{
    /// <param name="PassId">Id of the package that unlocks the second row.</param>
    /// <param name="PremiumPassId">Id of the package that unlocks the second and third row.</param>
    /// <param name="ParticipationRewardId">Given at the end to all players who have earned something.</param>
    /// <param name="SubstituteRewardId">Replaces rewards that the player already owns or has no use for.</param>
    internal sealed record Menu(
        int PassId,
        int PremiumPassId,
        int EnergyCap,
        int CurrencyPerGem,
        int ParticipationRewardId,
        int SubstituteRewardId,
        Node[] Free,
        Node[] Pass,
        Node[] Premium)
    {
        public IEnumerable<Node> AllNodes => [.. Free, .. Pass, .. Premium];
    }

    /// <param name="Threshold">Required amount of the currency.</param>
    /// <param name="Interval">Additional amount for each repetition; 0 for a single reward.</param>
    /// <param name="IsChased">Whether the game highlights it in advance.</param>
    internal sealed record Node(int Id, int Threshold, int RewardId, int Interval = 0, bool IsChased = false)
    {
        /// <summary>Threshold of the next repetition.</summary>
        public int ThresholdAfter(int claims) => Threshold + Interval * (claims + 1);
    }
}
