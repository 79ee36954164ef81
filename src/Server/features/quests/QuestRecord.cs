using System.Text.Json.Serialization;

namespace Marrowick.Server;

[Saved("quests")]
internal sealed class QuestRecord
{
    /// <summary>The game calls them by these names.</summary>
    public enum Stage
    {
        Unknown,
        NotStarted,
        Started,
        ReadyToFinish,
        Complete,
    }

    public List<int> Completed { get; set; } = [];

    /// <summary>Those that the player knows of and has not finished, by their ids.</summary>
    public Dictionary<int, Quest> Open { get; set; } = [];

    /// <summary>Rewards on the way through a chapter that he has had: "1-2:4021".</summary>
    public List<string> ChapterRewards { get; set; } = [];

    /// <summary>Unix milliseconds by the ids of chains that have a time limit and have begun.</summary>
    public Dictionary<int, long> ChainEnds { get; set; } = [];

    /// <summary>What has changed in this turn, and the game has to hear.</summary>
    [JsonIgnore]
    public SortedSet<int> News { get; } = [];

    internal sealed class Quest
    {
        public Stage Stage { get; set; }

        public int Progress { get; set; }
    }
}
