using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Quests, and chapters of the story.</summary>
internal sealed record QuestTable(
    QuestTable.Quest[] Quests, QuestTable.Chain[] QuestLimitedTimeConfigs, QuestTable.Chapter[] QuestChapters)
{
    /// <summary>Each has a target that can be reached.</summary>
    public Quest[] Quests { get; } = Array.TrueForAll(Quests, static quest => QuestGoals.CountAll(quest) > 0)
        ? Quests
        : throw new InvalidDataException("A quest has no target.");

    /// <summary>Quests of the main story in order.</summary>
    public IEnumerable<Quest> Story => Quests.Where(quest => quest.Server.IsOfStory).OrderBy(quest => quest.Id);

    public Quest? Find(int id) => Array.Find(Quests, quest => quest.Id == id);

    public Chain? FindChain(Quest quest) => Array.Find(QuestLimitedTimeConfigs, chain => chain.Id == quest.LimitedTimeId);

    public Chapter ChapterOf(Quest quest) =>
        QuestChapters.First(chapter => (chapter.VenueId, chapter.ChapterId) == (quest.VenueId, quest.ChapterId));

    /// <param name="Type">See <see cref="QuestGoals"/>.</param>
    /// <param name="VenueId">Position in the story, together with the chapter.</param>
    internal sealed record Quest(int Id, string Type, Goal Vars, int VenueId, int ChapterId)
    {
        public int RewardId { get; init; }

        /// <summary>Ids of quests that have to be complete.</summary>
        public int[] Prerequisites { get; init; } = [];

        /// <summary>Level that has to be passed.</summary>
        public LevelPath? PrerequisiteLevelId { get; init; }

        /// <summary>Id of its event; 0 for none.</summary>
        public int EventTemplateId { get; init; }

        /// <summary>Id of its chain; 0 for none.</summary>
        public int LimitedTimeId { get; init; }

        public QuestRules Server { get; init; } = new();
    }

    /// <summary>Parameters. Their names are the letters in the name of the type.</summary>
    internal sealed record Goal
    {
        public string A { get; init; } = "";

        public int X { get; init; }

        public int Y { get; init; }

        public int Z { get; init; }

        public int N { get; init; }

        public int[] I { get; init; } = [];
    }

    /// <summary>Members that are not sent to the game.</summary>
    internal sealed record QuestRules
    {
        /// <summary>Whether it belongs to the main story, where each quest waits for the previous one.</summary>
        public bool IsOfStory { get; init; }

        /// <summary>Whether it starts automatically.</summary>
        public bool BeginsStarted { get; init; }

        /// <summary>Price in pearls; 0 when it cannot be skipped.</summary>
        public int SkipCost { get; init; }

        /// <summary>Id of the place in town whose fog it removes; 0 for none.</summary>
        public int Clears { get; init; }
    }

    /// <summary>Consecutive quests, possibly with a time limit.</summary>
    internal sealed record Chain([property: JsonPropertyName("limitedTimeId")] int Id, int[] QuestChainIds)
    {
        public int TimeLimitInMinutes { get; init; }

        /// <summary>Unix milliseconds, like the end.</summary>
        public long StartDate { get; init; }

        public long EndDate { get; init; }

        /// <summary>Texts and pictures, passed on to the game.</summary>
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

    /// <param name="ChapterCompletionPercent">Share of the chapter's quests that has to be done for this reward.</param>
    internal sealed record ChapterReward(int RewardId, int ChapterCompletionPercent, int VenueId, int ChapterId);
}
