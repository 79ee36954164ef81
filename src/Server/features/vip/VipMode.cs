namespace Marrowick.Server;

/// <summary>Rules of the levels at Mabel's table. Goals count even if they were met before.</summary>
/// <param name="index">Index of the level in the row.</param>
internal sealed class VipMode(Turn turn, LevelPath level, int index) : LevelMode(turn, level)
{
    /// <summary>Name in <see cref="Tallies"/> for winning all levels in a row.</summary>
    public const string CompletedDeed = "won all VIP levels";

    public override WinCondition[] Goals => VipLevels.GoalsOf(Turn, index);

    public override LevelStanding Standing => LevelStanding.None;

    /// <summary>
    /// Whether the game was interrupted during the shift and reports it only now, so that the player has not given up.
    /// </summary>
    private bool WasCutShort => Turn.State<LevelState>().Plays.FindLast(play => play.Level == Level) is { } play
        && play.StartedAt < Turn.State<CalendarState>().LoggedInAt;

    public override void CheckStart()
    {
        if (VipLevels.Find(Turn)?.Current != index)
            throw new RefusedException($"level {Level} is not the next one at Mabel's table");
    }

    public override void CountAttempt() { }

    public override void Quit()
    {
        if (!WasCutShort)
            Go(0);
    }

    /// <summary>Rewards of a win wait to be collected.</summary>
    public override IEnumerable<ItemQuantity> Keep(LevelResult result, WinCondition[] newGoals)
    {
        if (newGoals.Length == 0)
        {
            Quit();
            return [];
        }
        var state = Turn.State<VipState>();
        Go(index + 1);
        if (state.Current == index + 1 && !state.Won.Contains(index))
            state.Won.Add(index);
        if (state.Current == Turn.Rules.Get<VipTable>().VipLevels.Length && state.LastCompleted != state.Run)
            CountRun(state);
        return [];
    }

    private void CountRun(VipState state)
    {
        var goesOn = state.LastCompleted != default && state.LastCompleted == Calendar.RunBefore(state.Run);
        (state.LastCompleted, state.CompletedInARow) = (state.Run, goesOn ? state.CompletedInARow + 1 : 1);
        Tallies.Add(Turn, CompletedDeed, 1);
    }

    /// <summary>Moves to this level. Ignored if the shift belongs to an earlier run.</summary>
    private void Go(int place)
    {
        var state = Turn.State<VipState>();
        if (state.Run != default && state.Current == index)
            (state.Previous, state.Current) = (index, place);
    }
}
