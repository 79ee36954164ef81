using System.Text.Json.Serialization;

namespace Marrowick.Server;

[Saved("goals")]
internal sealed class GoalState
{
    /// <summary>Each sort has one at most.</summary>
    public List<GoalSet> Sets { get; set; } = [];

    /// <summary>How many the player has finished since his first day.</summary>
    public int SetsFinished { get; set; }

    /// <summary>The numbers of the goals whose rewards came by letter when the last set was over; 0 for the whole set.</summary>
    public List<int> SentByLetter { get; set; } = [];

    /// <summary>What has changed in this turn, and the game has to hear.</summary>
    [JsonIgnore]
    public HashSet<Goal> News { get; } = [];

    public GoalSet? Find(string sort) => Sets.Find(set => set.Sort == sort);

    /// <summary>The goals of one day. They are worked on one after the other.</summary>
    internal sealed class GoalSet
    {
        /// <summary>"standard", or "cooking".</summary>
        public string Sort { get; init; } = "";

        public Run Run { get; init; }

        public List<Goal> Goals { get; set; } = [];

        /// <summary>Those before it are collected.</summary>
        public int CurrentIndex { get; set; }

        /// <summary>For all of them together.</summary>
        public int RewardId { get; init; }

        public bool IsClaimed { get; set; }

        /// <summary>The numbers of the goals that the player has swapped, in that order.</summary>
        public List<int> Swapped { get; set; } = [];

        [JsonIgnore]
        public Goal? Current => CurrentIndex < Goals.Count ? Goals[CurrentIndex] : null;
    }

    internal sealed class Goal
    {
        /// <summary>From 1.</summary>
        public int Number { get; init; }

        public GoalTable.Wish Wish { get; init; } = new("", 0);

        public int RewardId { get; init; }

        public int Progress { get; set; }

        public bool IsClaimed { get; set; }

        [JsonIgnore]
        public bool IsComplete => Progress >= Wish.Target;
    }
}
