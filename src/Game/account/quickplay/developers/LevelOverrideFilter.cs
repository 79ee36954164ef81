namespace Marrowick.Game;

/// <param name="levelPath">What is 0 in it stands for anything.</param>
/// <param name="filtersByIsHard">Only levels that are as hard as the next parameter says.</param>
public readonly record struct LevelOverrideFilter(LevelPath levelPath, bool filtersByIsHard = false, bool isHard = false)
{
    public bool IncludesLevelOverride(InfiniteLevelOverride candidate) =>
        (!filtersByIsHard || isHard == candidate.currentLevelHard)
        && InfiniteLevelOverrideSelector.FilterIncludesPath(levelPath, candidate.currentLevelSelection.path);

    public override string ToString() =>
        $"LevelOverrideFilter({levelPath}{(filtersByIsHard ? isHard ? " Hard" : " Easy" : "")})";
}
