namespace Marrowick.Game;

/// <summary>The next level of the endless run.</summary>
public sealed class InfiniteLevelOverride : ILevelConditions
{
    public static readonly Func<DictParser, InfiniteLevelOverride> Parse = ParseImpl;

    public LevelSelection currentLevelSelection;
    public WinState winState;
    public Level.EndConditionType endConditionType;
    public int endConditionTarget;
    public bool currentLevelHard;
    public string levelInstanceId = "";
    public string optionText = "";

    public LevelSelection Selection => currentLevelSelection;
    public Level.WinCondition[] WinConditions => winState.conditions;
    public Level.EndConditionType EndConType => endConditionType;
    public int EndConTarget => endConditionTarget;

    public Level.LevelType GetLevelType() => Level.LevelType.infinite;
}
