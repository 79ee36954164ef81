namespace Marrowick.Game;

/// <summary>A leaderboard as the mini-games keep it between two fetches.</summary>
public sealed class MinigameLeaderboardData
{
    public string tag = "";
    public MiniGameLeaderboardRow[]? rows;
    public MinigameLeaderboardTier[]? tiers;
    public int lastViewdPlayerPlace;
    public DateTime nextUpdateTime;
    public int bonusStreakNumber;
    public MinigameBonusStreak[]? bonusStreaks;
}
