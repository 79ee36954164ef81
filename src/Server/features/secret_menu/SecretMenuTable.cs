namespace Marrowick.Server;

/// <summary>The rewards that wait along the way through an episode.</summary>
internal sealed record SecretMenuTable(SecretMenuTable.Menu SecretMenu)
{
    /// <param name="PassId">The package with which the second row of rewards opens.</param>
    /// <param name="PremiumPassId">That of both, with the third row.</param>
    /// <param name="ParticipationRewardId">For everybody who has earned something, at the end.</param>
    /// <param name="SubstituteRewardId">For what the player has already.</param>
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

    /// <param name="Threshold">So much of the currency it takes.</param>
    /// <param name="Interval">More for each time after that; 0 for a reward that there is only once.</param>
    /// <param name="IsChased">Shown from afar.</param>
    internal sealed record Node(int Id, int Threshold, int RewardId, int Interval = 0, bool IsChased = false)
    {
        /// <summary>What the next one takes.</summary>
        public int ThresholdAfter(int claims) => Threshold + Interval * (claims + 1);
    }
}
