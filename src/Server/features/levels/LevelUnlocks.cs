namespace Marrowick.Server;

/// <summary>
/// One star unlocks the next level. The last level of a chapter unlocks the next chapter, and the last one of a venue
/// the next venue of the story.
/// </summary>
internal static class LevelUnlocks
{
    /// <summary>Also unlocks levels that were added since the last login.</summary>
    [Listener]
    public static void Open(Turn turn, PlayerLoggedIn login) => Open(turn);

    public static void Open(Turn turn)
    {
        var (state, table) = (turn.State<LevelState>(), turn.Rules.Get<LevelTable>());
        state.Open(table.LevelsInOrder[0]);
        foreach (var levels in new[] { table.LevelsInOrder, table.BoughtLevels })
        {
            foreach (var (level, next) in levels.Zip(levels.Skip(1)))
            {
                if (state.IsPassed(level) && (next.VenueId == level.VenueId || LevelTable.IsOfStory(next)))
                    state.Open(next);
            }
        }
    }
}
