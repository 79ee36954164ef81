namespace Marrowick.Server;

/// <summary>Recurring kinds of runs. The numbers are part of run ids.</summary>
internal enum RunKind
{
    DailyGoals = 1,

    /// <summary>Episode and secret menu.</summary>
    Episode = 2,
    MapEvent = 3,
    VenueEvent = 4,
    FirstCookingStage = 5,
    SecondCookingStage = 6,
    VipEvent = 7,

    /// <summary>Mini-games and their leaderboard.</summary>
    MiniGames = 8,
    Vault = 9,
    MilestoneTrack = 10,
    QuestChain = 11,

    /// <summary>Morning basket, and VIP levels for players who have nothing else to win.</summary>
    WeeklyOffers = 12,

    /// <summary>Collection that comes every other week.</summary>
    LanternNight = 13,
}
