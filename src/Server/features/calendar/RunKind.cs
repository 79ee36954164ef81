namespace Marrowick.Server;

/// <summary>All that comes round again and again. The numbers are part of the ids of runs.</summary>
internal enum RunKind
{
    DailyGoals = 1,

    /// <summary>The episode, with the secret menu.</summary>
    Episode = 2,
    MapEvent = 3,
    VenueEvent = 4,
    FirstCookingStage = 5,
    SecondCookingStage = 6,
    VipEvent = 7,

    /// <summary>The mini-games and their leaderboard.</summary>
    MiniGames = 8,
    Vault = 9,
    MilestoneTrack = 10,
    QuestChain = 11,

    /// <summary>The drip offer, and the VIP levels for those who have nothing else to win.</summary>
    WeeklyOffers = 12,

    /// <summary>A collection that comes every other week.</summary>
    LanternNight = 13,
}
