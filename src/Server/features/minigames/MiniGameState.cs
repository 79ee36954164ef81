namespace Marrowick.Server;

[Saved("minigames")]
internal sealed class MiniGameState
{
    /// <summary>Progress by id of the opening. Contains only games that were played.</summary>
    public Dictionary<int, Progress> Openings { get; set; } = [];

    /// <summary>Current play; null for none.</summary>
    public Play? Open { get; set; }

    /// <summary>Ids of weeks in which the player has a score and an unclaimed prize.</summary>
    public List<int> Weeks { get; set; } = [];

    /// <summary>Discount on the next premium pass in percent.</summary>
    public int PassDiscount { get; set; }

    internal sealed class Progress
    {
        public int Wins { get; set; }

        public int BestScore { get; set; }

        /// <summary>Whether the prize for enough wins was claimed.</summary>
        public bool IsClaimed { get; set; }

        /// <summary>Whether a play is paid for and not started yet.</summary>
        public bool IsPlayUnlocked { get; set; }
    }

    /// <param name="StartedAt">Unix milliseconds.</param>
    /// <param name="Stage">State of the play.</param>
    /// <param name="Points">Points that it has added on the leaderboard so far, before it was continued.</param>
    /// <param name="EarlierBest">Best score before it.</param>
    internal sealed record Play(
        int InstanceId, long StartedAt, PlayStage Stage = PlayStage.Running, bool WasContinued = false, int Points = 0,
        int EarlierBest = 0);

    internal enum PlayStage
    {
        Running = 0,

        /// <summary>Lost, but can be continued.</summary>
        Lost = 1,

        /// <summary>Paid for, and about to continue.</summary>
        Continuing = 2,
    }
}
