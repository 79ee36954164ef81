namespace Marrowick.Server;

/// <summary>The places in town that can be built up, with their looks, and what washes up there.</summary>
internal sealed record MapTable(
    MapTable.Group[] MapItemGroups,
    MapTable.Set[] MapItemSets,
    MapTable.Prize[] MapPrestigeItems,
    MapTable.SpawnKind[] MapSpawnObjects)
{
    public Group? Find(int groupId) => Array.Find(MapItemGroups, group => group.Id == groupId);

    public bool IsPrize(Item item) => Array.Exists(MapPrestigeItems, prize => prize.MapState == item.Id);

    /// <summary>A place. Ids of 0 ask for nothing.</summary>
    internal sealed record Group(int Id, Item[] Items)
    {
        /// <summary>Has to be built before.</summary>
        public int PrerequisiteGroupId { get; init; }

        public int UnlockVenueId { get; init; }

        public int UnlockChapterId { get; init; }

        public int UnlockLevelId { get; init; }

        public int PrerequisiteQuestId { get; init; }

        public int PrerequisiteCharacterId { get; init; }

        public int PrerequisiteCharacterLevel { get; init; }

        public int PrerequisiteEventTemplateId { get; init; }

        /// <summary>On top of the price of the first look.</summary>
        public ItemQuantity[] FirstTimeBuyCost { get; init; } = [];

        public int FirstTimeBuildSeconds { get; init; }

        public ItemQuantity[] BuildAccelerateCost { get; init; } = [];

        public Rules Server { get; init; } = new();

        /// <summary>What is there before anything is built.</summary>
        public Item Default => Items.First(item => item.IsDefault);

        public Item? Find(int itemId) => Array.Find(Items, item => item.Id == itemId);
    }

    /// <summary>Makes points of an event for some minutes, once it is started.</summary>
    /// <param name="RegenerationCap">No more wait to be collected.</param>
    internal sealed record Generator(
        int EventTemplateId, int RegenerationPerMinute, int RegenerationCap, ItemQuantity[] ActivationCost,
        int ActivationDurationInMinutes);

    /// <summary>What the game need not know.</summary>
    internal sealed record Rules
    {
        public bool IsBuiltByStory { get; init; }

        public bool IsOfTownHall { get; init; }
    }

    internal sealed record Item(int Id, string Name)
    {
        /// <summary>Null for a look that makes no points.</summary>
        public Generator? EventPointGenerator { get; init; }

        public ItemQuantity[] Cost { get; init; } = [];

        public bool IsPlayerSelectable { get; init; } = true;

        /// <summary>As the first look of its place.</summary>
        public bool IsFirstTimeFree { get; init; } = true;

        public string[] Tags { get; init; } = [];

        public int PrerequisiteQuestId { get; init; }

        public int PrerequisiteCharacterId { get; init; }

        public int PrerequisiteCharacterLevel { get; init; }

        /// <summary>All of them have to be met.</summary>
        public MementoTable.Requirement[] MementoUnlockRequirements { get; init; } = [];

        public bool IsDefault => Name == "default";
    }

    internal sealed record Set(int Id, int[] Items, int RewardId);

    /// <summary>A look that only an event gives.</summary>
    /// <param name="MapState">The id of the look.</param>
    /// <param name="BonusPercent">What its owner earns on top.</param>
    internal sealed record Prize(int MapState, int BonusPercent);

    /// <param name="SpawnCap">So many at once.</param>
    internal sealed record SpawnKind(
        int Id, int SpawnCap, int SpawnTimeInMinutes, int RewardId, SpawnRules Server);

    /// <param name="After">The level from which on there are any.</param>
    internal sealed record SpawnRules(string After);
}
