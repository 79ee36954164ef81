using System.Text.Json.Serialization;

namespace Marrowick.Server;

[Saved("quests")]
internal sealed class QuestRecord
{
    /// <summary>Stages of a quest; the game uses the same names.</summary>
    public enum Stage
    {
        Unknown,
        NotStarted,
        Started,
        ReadyToFinish,
        Complete,
    }

    public List<int> Completed { get; set; } = [];

    /// <summary>Unfinished quests by id.</summary>
    public Dictionary<int, Quest> Open { get; set; } = [];

    /// <summary>Chapter rewards that were given, such as "1-2:4021".</summary>
    public List<string> ChapterRewards { get; set; } = [];

    /// <summary>End in Unix milliseconds, by id of a started chain with a time limit.</summary>
    public Dictionary<int, long> ChainEnds { get; set; } = [];

    /// <summary>Ids of quests that changed in this turn and have to be sent to the game.</summary>
    [JsonIgnore]
    public SortedSet<int> News { get; } = [];

    internal sealed class Quest
    {
        public Stage Stage { get; set; }

        public int Progress { get; set; }
    }
}
