namespace Marrowick.Server;

[Saved("minigames")]
internal sealed class MiniGameState
{
    /// <summary>By their openings. What the player has not played is not there.</summary>
    public Dictionary<int, Progress> Openings { get; set; } = [];

    /// <summary>The one of which he is in the middle.</summary>
    public Play? Open { get; set; }

    /// <summary>Ids of those in which he has a score, and has not had what his place wins.</summary>
    public List<int> Weeks { get; set; } = [];

    /// <summary>For the next premium pass, in percent.</summary>
    public int PassDiscount { get; set; }

    internal sealed class Progress
    {
        public int Wins { get; set; }

        public int BestScore { get; set; }

        /// <summary>The prize for enough wins.</summary>
        public bool IsClaimed { get; set; }

        /// <summary>Paid for, and not begun.</summary>
        public bool IsPlayUnlocked { get; set; }
    }

    /// <param name="StartedAt">Unix milliseconds.</param>
    /// <param name="Stage">How far it has come.</param>
    internal sealed record Play(int InstanceId, long StartedAt, PlayStage Stage = PlayStage.Running, bool WasContinued = false);

    internal enum PlayStage
    {
        Running = 0,

        /// <summary>It can be continued.</summary>
        Lost = 1,

        /// <summary>It is to go on.</summary>
        Continuing = 2,
    }
}
