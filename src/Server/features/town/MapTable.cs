namespace Marrowick.Server;

/// <summary>Places in town with their looks, and objects that wash up there.</summary>
internal sealed record MapTable(
    MapTable.Group[] MapItemGroups,
    MapTable.Set[] MapItemSets,
    MapTable.Prize[] MapPrestigeItems,
    MapTable.SpawnKind[] MapSpawnObjects)
{
    public Group? Find(int groupId) => Array.Find(MapItemGroups, group => group.Id == groupId);

    public bool IsPrize(Item item) => Array.Exists(MapPrestigeItems, prize => prize.MapState == item.Id);

    /// <summary>Place in town. Ids of 0 mean no requirement.</summary>
    internal sealed record Group(int Id, Item[] Items)
    {
        /// <summary>Place that has to be built before.</summary>
        public int PrerequisiteGroupId { get; init; }

        public int UnlockVenueId { get; init; }

        public int UnlockChapterId { get; init; }

        public int UnlockLevelId { get; init; }

        public int PrerequisiteQuestId { get; init; }

        public int PrerequisiteCharacterId { get; init; }

        public int PrerequisiteCharacterLevel { get; init; }

        public int PrerequisiteEventTemplateId { get; init; }

        /// <summary>Added to the price of the first look.</summary>
        public ItemQuantity[] FirstTimeBuyCost { get; init; } = [];

        public int FirstTimeBuildSeconds { get; init; }

        public ItemQuantity[] BuildAccelerateCost { get; init; } = [];

        public Rules Server { get; init; } = new();

        /// <summary>Look before anything is built.</summary>
        public Item Default => Items.First(item => item.IsDefault);

        public Item? Find(int itemId) => Array.Find(Items, item => item.Id == itemId);
    }

    /// <summary>Produces points of an event for some minutes after each start.</summary>
    /// <param name="RegenerationCap">Maximum number of points that wait to be collected.</param>
    internal sealed record Generator(
        int EventTemplateId, int RegenerationPerMinute, int RegenerationCap, ItemQuantity[] ActivationCost,
        int ActivationDurationInMinutes);

    /// <summary>Members that are not sent to the game.</summary>
    internal sealed record Rules
    {
        public bool IsBuiltByStory { get; init; }

        public bool IsOfTownHall { get; init; }
    }

    internal sealed record Item(int Id, string Name)
    {
        /// <summary>Null for looks that produce no points.</summary>
        public Generator? EventPointGenerator { get; init; }

        public ItemQuantity[] Cost { get; init; } = [];

        public bool IsPlayerSelectable { get; init; } = true;

        /// <summary>Whether it is free as the first look of its place.</summary>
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

    /// <summary>Look that only an event gives.</summary>
    /// <param name="MapState">Id of the look.</param>
    /// <param name="BonusPercent">Bonus points for its owner.</param>
    internal sealed record Prize(int MapState, int BonusPercent);

    /// <param name="SpawnCap">Maximum number at a time.</param>
    internal sealed record SpawnKind(
        int Id, int SpawnCap, int SpawnTimeInMinutes, int RewardId, SpawnRules Server);

    /// <param name="After">Level after which they appear.</param>
    internal sealed record SpawnRules(string After);
}
