/*
 * Takes a shift from its start to its settlement. StartLevel stores an open play, and FinishLevel,
 * QuitLevel or TakeBackStart later ends it through Settle, which saves both play and player. The
 * rules of the game itself are applied by Shifts and ReportCheck, which return changed records;
 * nothing lasts until m_Records saves them. m_OwnPlays exists only in memory and tells whether the
 * clock can be relied on for a play.
 */
namespace Marrowick.Server;

internal sealed partial class Calls
{
    /// <summary>Unsettled shifts begun in this run. Between two runs the date may have been turned back.</summary>
    private readonly HashSet<string> m_OwnPlays = [];

    /// <summary>
    /// Only reads; an unknown level is refused with status 400.
    /// </summary>
    private Answer ShowLevel(ApiCall call, PlayerRecord player)
    {
        var path = call.Read<LevelParameters>().Level;
        var level = m_Rules.FindLevel(path) ?? throw new RefusedException($"there is no level {path}");
        // -1 means that the player has no record of this level, as distinct from a high score of
        // 0.
        var highScore = player.FindLevel(path)?.HighScore ?? -1;
        return new Answer
        {
            ["winConditions"] = level.WinConditions,
            ["endCondition"] = level.EndConditionType,
            ["endConditionTarget"] = level.EndConditionTarget,
            ["storePackages"] = s_Nothing,
            ["previousHighScore"] = highScore,
            ["previousHighBaseScore"] = highScore,
        };
    }

    private Answer StartLevel(ApiCall call, PlayerRecord player)
    {
        // A shift that is still open counts as quit before the next one begins. The player that
        // Quit returns goes on into Start, so the single save below covers both changes. The old
        // play becomes Left rather than Settled, so FinishLevel still evaluates a report for it
        // instead of treating it as a repeat.
        if (m_Records.FindLastPlay(player.Id) is { State: PlayState.Open } left)
        {
            player = Shifts.Quit(player, left);
            m_Records.Save(left with { State = PlayState.Left });
        }
        (player, var play) = Shifts.Start(m_Rules, player, call.Read<LevelParameters>().Level, m_NewId(), m_Clock.Now);
        // The mark, path plus signature, lets TakeBackStart recognise the play that a certain call
        // has started.
        m_Records.Add(player.Id, play with { StartedBy = call.Mark });
        m_OwnPlays.Add(play.Id);
        m_Records.Save(player);
        return new Answer
        {
            ["levelInstanceId"] = play.Id,
            ["parties"] = play.Parties,
            ["energy"] = player.Energy,
            ["queueSize"] = player.VenueOf(play.Level).QueueSize,
            ["venueConfigurationId"] = 1,
            ["levelDifficultyModifiers"] = new Answer
            {
                ["dynamicDifficultyEnabled"] = false,
                ["casualPlayer"] = false,
                ["lapsedPlayerDynamicDifficultyEnabled"] = false,
                ["lapsedPlayer"] = false,
                ["singleLevelCasualDynamicDifficultyEnabled"] = false,
                ["singleLevelCasualPlayer"] = false,
                ["superCasualDynamicDifficultyEnabled"] = false,
                ["superCasualPlayer"] = false,
                ["levelTimerMultiplier"] = 1,
                ["frenzyPointsThreshold"] = m_Rules.Constants.FrenzyPointsThreshold,
            },
            ["activeBoosts"] = s_Nothing,
            ["rewards"] = s_Nothing,
            ["costs"] = s_Nothing,
            ["supplySwaps"] = s_Nothing,
            ["stationSwaps"] = s_Nothing,
            ["unlockedStationLevels"] = s_Nothing,
            ["tutorialsAdded"] = s_Nothing,
            ["continueAvailable"] = false,
        };
    }

    /// <summary>
    /// For a game that has given up waiting: it does not know of the shift that its last call started.
    /// </summary>
    private void TakeBackStart(Session session)
    {
        // Three things must hold: the player's last play is still open, and it was started by the
        // very call that the session remembers. Otherwise the last call was no start, or its shift
        // has already ended, and nothing changes.
        if (m_Records.FindLastPlay(session.PlayerId) is not { State: PlayState.Open } play
            || play.StartedBy != session.Call)
            return;
        Settle(Shifts.TakeBack(m_Records.FindPlayer(session.PlayerId)!, play), play);
    }

    /// <summary>Pays once, however often the game reports the shift.</summary>
    private Answer FinishLevel(ApiCall call, PlayerRecord player)
    {
        var (play, report) = ReadReport(call, player);
        if (play.State == PlayState.Settled)
        {
            // Whoever asks again within a session has not heard what he got; a login tells it with the whole record.
            var isUnheard = play.SettledIn == call.Security.SessionId;
            // A repeat changes nothing: the same player serves as before and after, and the score
            // is 0. Shifts that were quit or taken back are settled without setting rewards, hence
            // the empty list for null.
            return DescribeEnd(player, player, play, 0, isUnheard ? play.Rewards ?? [] : []);
        }

        // The current time is passed only for a play begun in this run. After a restart the check
        // gets null, because the time between start and report can no longer be trusted.
        var takings = new ReportCheck(m_Rules, play, report).Run(m_OwnPlays.Contains(play.Id) ? m_Clock.Now : null);
        if (takings.Corrections.Length > 0)
        {
            var corrections = string.Join(", ", takings.Corrections);
            m_Log.LogWarning("Corrected a report of level {Level}: {What}", play.Level, corrections);
        }
        var (richer, rewards) = Shifts.Finish(m_Rules, player, play, takings);
        // The session and the rewards are stored with the play, so that a repeat within the
        // session can be answered with the same rewards.
        Settle(richer, play with { SettledIn = call.Security.SessionId, Rewards = rewards });
        // The old record comes along for the previous high score: if that was 1200 and the shift
        // brings 1500, the game gets both numbers.
        return DescribeEnd(player, richer, play, takings.PointsFor(m_Rules.FindLevel(play.Level)), rewards);
    }

    /// <summary>
    /// The report must be well formed, but its contents are ignored: quitting gives score 0 and no
    /// rewards.
    /// </summary>
    private Answer QuitLevel(ApiCall call, PlayerRecord player)
    {
        var (play, _) = ReadReport(call, player);
        var tired = Shifts.Quit(player, play);
        Settle(tired, play);
        return DescribeEnd(player, tired, play, 0, []);
    }

    /// <summary>
    /// The play is looked up under the caller's own id, so naming another player's shift is
    /// refused.
    /// </summary>
    private (Play Play, ShiftReport Report) ReadReport(ApiCall call, PlayerRecord player)
    {
        var (playId, report) = call.Read<ReportParameters>();
        return (m_Records.FindPlay(player.Id, playId) ?? throw new RefusedException("nobody knows this shift"), report);
    }

    /// <summary>
    /// Common end of all shifts. The parties are dropped, since a settled play is only kept to
    /// answer repeats, and the id leaves m_OwnPlays.
    /// </summary>
    private void Settle(PlayerRecord player, Play play)
    {
        m_Records.Save(play with { State = PlayState.Settled, Parties = [] });
        m_Records.Save(player);
        m_OwnPlays.Remove(play.Id);
    }

    private static Answer DescribeEnd(
        PlayerRecord before, PlayerRecord player, Play play, int score, ItemQuantity[] rewards)
    {
        // Both records must already contain the level, or this throws. The high score comes from
        // the older one, everything else from the newer.
        var highScore = before.FindLevel(play.Level)!.HighScore;
        var level = player.FindLevel(play.Level)!;
        var venue = player.VenueOf(play.Level);
        return new Answer
        {
            ["globalLevelId"] = play.Level,
            ["winConditionsMet"] = level.WinConditionsMet,
            ["rewards"] = rewards,
            ["costs"] = s_Nothing,
            ["baseScore"] = score,
            ["score"] = score,
            ["previousHighBaseScore"] = highScore,
            ["previousHighScore"] = highScore,
            ["venueChapterProgress"] = venue.Chapters,
            ["venueTotalStarsEarned"] = venue.TotalStarsEarned,
            ["furthestChapterUnlockedId"] = venue.Chapters.Max(chapter => chapter.Id),
            ["attempts"] = level.Attempts,
            ["eventExpired"] = false,
            ["activeTotems"] = s_Nothing,
            ["characters"] = s_Nothing,
            ["tutorialsAdded"] = s_Nothing,
        };
    }

    private sealed record LevelParameters(LevelPath Level);

    private sealed record ReportParameters(string LevelInstanceId, ShiftReport Stats);
}
