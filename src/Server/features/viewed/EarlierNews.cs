/*
 * Marks introductions as viewed when a new player is prepared with progress, so that old
 * announcements do not all appear at once. Prepare compares the chapter in which each feature
 * opens with the player's last level, and for events and mini games also the start time with
 * today's. The results go to ViewedItems, except for the episode preview, which has its own flag.
 */
namespace Marrowick.Server;

/// <summary>
/// Announcements that a prepared player has met already: those of earlier days, about features of earlier chapters.
/// </summary>
internal static class EarlierNews
{
    private const int MiniGames = 38;

    /// <summary>
    /// Feature number, calendar run and windows to mark. The run's id is the viewed id, so later
    /// runs are still announced.
    /// </summary>
    private static readonly (int Feature, RunKind Kind, string[] Windows)[] s_Events =
    [
        (8, RunKind.MapEvent, ["NIPEventInstance_Intro"]),
        (21, RunKind.VipEvent, ["VIPEvent_Intro"]),
        (28, RunKind.FirstCookingStage, ["CookEventInstance_Intro"]),
        (Vaults.Unlock, RunKind.Vault, ["VaultEvent_Intro"]),
        (28, RunKind.SecondCookingStage, ["CookEventInstance_Intro"]),
        (35, RunKind.VenueEvent, ["VVEEventInstance_ComingSoon", "VVEEventInstance_Intro"]),
    ];

    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared player)
    {
        if (!player.IsNew || turn.Trial is not null)
            return;
        var today = Calendar.StartOfDay(Calendar.DayOf(turn.Now));
        foreach (var (feature, kind, windows) in s_Events)
        {
            // A run that began today stays unmarked, so its introduction still appears.
            if (IsOld(feature) && Calendar.FindRun(kind, turn.Now) is { } run && run.Start < today)
                Array.ForEach(windows, window => ViewedItems.Add(turn, window, run.Id));
        }
        foreach (var chain in turn.Rules.Get<QuestTable>().QuestLimitedTimeConfigs)
        {
            // The first quest of the chain decides how old it is; level 0 stands for the whole
            // chapter.
            var first = turn.Rules.Get<QuestTable>().Find(chain.QuestChainIds[0])!;
            if (IsEarlier(new LevelPath(first.VenueId, first.ChapterId, 0)))
                ViewedItems.Add(turn, "LTQuests_Intro", chain.Id);
        }
        if (IsOld(Episodes.Levels) && turn.State<EpisodeState>().Running is { } episode)
            episode.HasSeenPreview = true;
        if (!IsOld(MiniGames))
            return;
        foreach (var game in MiniGameWeek.Find(turn, turn.Now))
        {
            ViewedItems.Add(turn, "MiniGames_Comingsoon", game.Id);
            // The introduction is marked only for games that opened before today.
            if (game.OpensAt < today)
                ViewedItems.Add(turn, "MiniGames_Intro", game.Id);
        }

        // A feature without an opening in the table is never old.
        bool IsOld(int feature) => turn.Rules.Get<LadderTable>().FindOpening(feature) is { } opening && IsEarlier(opening);

        // Levels are set to 0 on both sides, so only venue and chapter count: a feature of the
        // player's own chapter is not earlier.
        bool IsEarlier(LevelPath opening) =>
            (opening with { LevelId = 0 }).CompareTo(player.Last with { LevelId = 0 }) < 0;
    }
}
