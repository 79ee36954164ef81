using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>What the player can be asked to do, and the chapters of the story.</summary>
internal sealed record QuestTable(
    QuestTable.Quest[] Quests, QuestTable.Chain[] QuestLimitedTimeConfigs, QuestTable.Chapter[] QuestChapters)
{
    /// <summary>The line of the story, in its order.</summary>
    public IEnumerable<Quest> Story => Quests.Where(quest => quest.Server.IsOfStory).OrderBy(quest => quest.Id);

    public Quest? Find(int id) => Array.Find(Quests, quest => quest.Id == id);

    public Chain? FindChain(Quest quest) => Array.Find(QuestLimitedTimeConfigs, chain => chain.Id == quest.LimitedTimeId);

    public Chapter ChapterOf(Quest quest) =>
        QuestChapters.First(chapter => (chapter.VenueId, chapter.ChapterId) == (quest.VenueId, quest.ChapterId));

    /// <param name="Type">What is to be done: see <see cref="QuestGoals"/>.</param>
    /// <param name="VenueId">With the chapter, where it stands in the story.</param>
    internal sealed record Quest(int Id, string Type, Goal Vars, int VenueId, int ChapterId)
    {
        public int RewardId { get; init; }

        /// <summary>Have to be complete before.</summary>
        public int[] Prerequisites { get; init; } = [];

        /// <summary>Has to be passed before.</summary>
        public LevelPath? PrerequisiteLevelId { get; init; }

        /// <summary>The event to which it belongs, or 0.</summary>
        public int EventTemplateId { get; init; }

        /// <summary>The chain to which it belongs, or 0.</summary>
        public int LimitedTimeId { get; init; }

        public QuestRules Server { get; init; } = new();
    }

    /// <summary>What the letters in the name of the type stand for.</summary>
    internal sealed record Goal
    {
        public string A { get; init; } = "";

        public int X { get; init; }

        public int Y { get; init; }

        public int Z { get; init; }

        public int N { get; init; }

        public int[] I { get; init; } = [];
    }

    /// <summary>What the game need not know.</summary>
    internal sealed record QuestRules
    {
        /// <summary>The next one of the story waits for it.</summary>
        public bool IsOfStory { get; init; }

        /// <summary>Nobody has to start it.</summary>
        public bool BeginsStarted { get; init; }

        /// <summary>In pearls; 0 when it cannot be skipped.</summary>
        public int SkipCost { get; init; }

        /// <summary>The place in town whose fog goes with it, or 0.</summary>
        public int Clears { get; init; }
    }

    /// <summary>Quests that follow one another, within a time if there is one.</summary>
    internal sealed record Chain([property: JsonPropertyName("limitedTimeId")] int Id, int[] QuestChainIds)
    {
        public int TimeLimitInMinutes { get; init; }

        /// <summary>Unix milliseconds, as the end.</summary>
        public long StartDate { get; init; }

        public long EndDate { get; init; }

        /// <summary>Texts and pictures, which are for the game alone.</summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }

    internal sealed record Chapter(
        int Id,
        int VenueId,
        int ChapterId,
        string LocIdName,
        string LocIdDescription,
        JsonElement Icon,
        ChapterReward[] QuestChapterRewards);

    /// <param name="ChapterCompletionPercent">Of its quests that pay.</param>
    internal sealed record ChapterReward(int RewardId, int ChapterCompletionPercent, int VenueId, int ChapterId);
}
