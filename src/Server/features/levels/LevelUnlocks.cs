namespace Marrowick.Server;

/// <summary>
/// One star of a level opens the next one. After the last level of a chapter the next chapter opens, and after the last
/// one of a venue the next venue of the story.
/// </summary>
internal static class LevelUnlocks
{
    /// <summary>Levels may have been added since the player was here.</summary>
    [Listener]
    public static void Open(Turn turn, PlayerLoggedIn login) => Open(turn);

    public static void Open(Turn turn)
    {
        var state = turn.State<LevelState>();
        var levels = turn.Rules.Get<LevelTable>().LevelsInOrder;
        state.Open(levels[0]);
        foreach (var (level, next) in levels.Zip(levels.Skip(1)))
        {
            if (state.IsPassed(level) && (next.VenueId == level.VenueId || LevelTable.IsOfStory(next)))
                state.Open(next);
        }
    }
}
