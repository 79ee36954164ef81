/*
 * Tests whether a level override fits both a path and, if wanted, a difficulty. With
 * filtersByIsHard false, isHard is ignored and the path alone decides, which is how the parameter
 * defaults leave it.
 */
namespace Marrowick.Game;

/// <param name="levelPath">Ids of 0 match anything.</param>
/// <param name="filtersByIsHard">Whether the next parameter is applied.</param>
public readonly record struct LevelOverrideFilter(LevelPath levelPath, bool filtersByIsHard = false, bool isHard = false)
{
    public bool IncludesLevelOverride(InfiniteLevelOverride candidate) =>
        (!filtersByIsHard || isHard == candidate.currentLevelHard)
        && InfiniteLevelOverrideSelector.FilterIncludesPath(levelPath, candidate.currentLevelSelection.path);

    public override string ToString() =>
        $"LevelOverrideFilter({levelPath}{(filtersByIsHard ? isHard ? " Hard" : " Easy" : "")})";
}
