namespace Marrowick.Server;

/// <summary>Help for a player who cannot win a level. So far nobody gets any.</summary>
[Unbuilt("boosts")]
internal sealed record DifficultyModifiers(int FrenzyPointsThreshold)
{
    public bool DynamicDifficultyEnabled => false;

    public bool CasualPlayer => false;

    public bool LapsedPlayerDynamicDifficultyEnabled => false;

    public bool LapsedPlayer => false;

    public bool SingleLevelCasualDynamicDifficultyEnabled => false;

    public bool SingleLevelCasualPlayer => false;

    public bool SuperCasualDynamicDifficultyEnabled => false;

    public bool SuperCasualPlayer => false;

    public double LevelTimerMultiplier => 1;
}
