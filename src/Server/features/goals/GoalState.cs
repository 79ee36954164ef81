using System.Text.Json.Serialization;

namespace Marrowick.Server;

[Saved("goals")]
internal sealed class GoalState
{
    /// <summary>At most one ordinary set and one for cooking.</summary>
    public List<GoalSet> Sets { get; set; } = [];

    /// <summary>Number of sets completed since the first day.</summary>
    public int SetsFinished { get; set; }

    /// <summary>
    /// Numbers of the goals whose rewards were sent by letter when the last set ended; 0 for the whole set.
    /// </summary>
    public List<int> SentByLetter { get; set; } = [];

    /// <summary>What was done today, also before there were goals.</summary>
    public DoneToday Done { get; set; } = new();

    /// <summary>Goals that changed in this turn and have to be sent to the game.</summary>
    [JsonIgnore]
    public HashSet<Goal> News { get; } = [];

    public GoalSet? Find(string sort) => Sets.Find(set => set.Sort == sort);

    /// <summary>Counts for a goal that comes later on the same day.</summary>
    internal sealed class DoneToday
    {
        public Run Run { get; init; }

        /// <summary>By the type of a goal, and what it is about, if anything.</summary>
        public Dictionary<string, int> Counts { get; init; } = [];
    }

    /// <summary>Goals of one day. Only one is active at a time.</summary>
    internal sealed class GoalSet
    {
        /// <summary>"standard" or "cooking".</summary>
        public string Sort { get; init; } = "";

        public Run Run { get; init; }

        public List<Goal> Goals { get; set; } = [];

        /// <summary>Index of the active goal. Earlier ones are collected.</summary>
        public int CurrentIndex { get; set; }

        /// <summary>Reward for the whole set.</summary>
        public int RewardId { get; init; }

        public bool IsClaimed { get; set; }

        /// <summary>Numbers of swapped goals, in order.</summary>
        public List<int> Swapped { get; set; } = [];

        [JsonIgnore]
        public Goal? Current => CurrentIndex < Goals.Count ? Goals[CurrentIndex] : null;

        /// <summary>The goals that wait to be collected, and the next one. Players see the progress of no others.</summary>
        [JsonIgnore]
        public IEnumerable<Goal> Shown =>
            Goals.Skip(CurrentIndex).Take(Goals.Skip(CurrentIndex).TakeWhile(static goal => goal.IsComplete).Count() + 1);
    }

    internal sealed class Goal
    {
        /// <summary>Number of the goal in its set, from 1.</summary>
        public int Number { get; init; }

        public GoalTable.Wish Wish { get; set; } = new("", 0);

        public int RewardId { get; init; }

        public int Progress { get; set; }

        public bool IsClaimed { get; set; }

        [JsonIgnore]
        public bool IsComplete => Progress >= Wish.Target;
    }
}
