namespace Marrowick.Server;

/// <summary>Finds the unlocked tutorials that the player has not completed.</summary>
internal static class Tutorials
{
    /// <summary>Whether the player has already done what a tutorial leads to, by its "untilDone".</summary>
    private static readonly Dictionary<string, Func<Turn, bool>> s_Deeds = new()
    {
        [""] = static _ => false,
        ["guestLevel"] = static turn => turn.State<CharacterState>().Records.Values.Any(static guest => guest.Level > 1),
        ["stamp"] = static turn => turn.State<LoyaltyState>().Venues.Values.Any(static guests => guests.Count > 0),
        ["clothes"] = static turn => turn.State<WardrobeState>().Worn.Length > 0,
        ["collection"] = static turn => turn.State<CollectionState>().Drawn.Values.Any(static drawn => drawn.Count > 0),
        ["townHall"] = static turn => turn.Rules.Get<MapTable>().MapItemGroups.Any(group =>
            group.Server.IsOfTownHall && turn.State<MapState>().Places.GetValueOrDefault(group.Id) is { Owned.Count: > 0 }),
        ["menuPrize"] = static turn => turn.State<EpisodeState>().Running is { Claims.Count: > 0 },
    };

    /// <summary>Marks tutorials for earlier progress as done, for older saves and prepared players.</summary>
    [Listener]
    public static void Begin(Turn turn, PlayerLoggedIn login)
    {
        var record = turn.State<TutorialRecord>();
        if (record.HasBegun)
            return;
        record.HasBegun = true;
        SkipPast(turn);
    }

    [Listener(After = [typeof(StoryPast)])]
    public static void Skip(Turn turn, PlayerPrepared player) => SkipPast(turn);

    [AddsTo(AnswerPart.Login)]
    public static object Describe(Turn turn) => new { Tutorials = ListAll(turn) };

    public static TutorialAnswer[] ListAll(Turn turn)
    {
        turn.State<TutorialRecord>().Told.Clear();
        return ListNew(turn);
    }

    /// <summary>Tutorials that were not sent to the game yet.</summary>
    public static TutorialAnswer[] ListNew(Turn turn)
    {
        var record = turn.State<TutorialRecord>();
        var added = turn.Rules.Get<TutorialTable>().Tutorials
            .Where(tutorial => !record.Told.Contains(tutorial.Id) && IsOpen(turn, tutorial))
            .ToArray();
        record.Told.AddRange(added.Select(tutorial => tutorial.Id));
        return Array.ConvertAll(added, TutorialAnswer.Of);
    }

    public static bool IsReached(Turn turn, TutorialTable.Tutorial tutorial) =>
        (tutorial.After == "start" || IsPassed(turn, tutorial.After))
        && (tutorial.AfterQuest == 0 || Quests.IsComplete(turn, tutorial.AfterQuest))
        && (tutorial.AfterRecipe == 0 || Kitchens.HasLearned(turn, tutorial.AfterRecipe));

    private static void SkipPast(Turn turn)
    {
        var done = turn.State<TutorialRecord>().Done;
        done.AddRange(turn.Rules.Get<TutorialTable>().Tutorials
            .Where(tutorial => LiesBehind(turn, tutorial) && !done.Contains(tutorial.Id))
            .Select(static tutorial => tutorial.Id)
            .ToArray());
    }

    private static bool IsOpen(Turn turn, TutorialTable.Tutorial tutorial) =>
        turn.Options.HasTutorials && IsReached(turn, tutorial) && !IsOver(turn, tutorial)
        && !(tutorial.AwaitsRestaurants && BoughtVenues.HasNewLevels(turn))
        && !turn.State<TutorialRecord>().Done.Contains(tutorial.Id);

    /// <summary>Returns whether the player has already done what the tutorial explains.</summary>
    private static bool IsOver(Turn turn, TutorialTable.Tutorial tutorial) =>
        tutorial.Until != "" && IsPassed(turn, tutorial.Until)
        || tutorial.UntilQuest > 0 && Quests.IsComplete(turn, tutorial.UntilQuest)
        || s_Deeds[tutorial.UntilDone](turn);

    /// <summary>Returns whether the player has progressed since it was unlocked.</summary>
    private static bool LiesBehind(Turn turn, TutorialTable.Tutorial tutorial)
    {
        if (!IsReached(turn, tutorial))
            return false;
        // Progress in the story teaches nothing about a restaurant beside it.
        if (tutorial.Until != "" && !LevelTable.IsOfStory(LevelPath.Parse(tutorial.Until)))
            return IsOver(turn, tutorial);
        var levels = turn.Rules.Get<LevelTable>().LevelsInOrder.Where(LevelTable.IsOfStory);
        if (tutorial.After != "start")
            levels = levels.Where(level => level.CompareTo(LevelPath.Parse(tutorial.After)) > 0);
        return levels.Any(turn.State<LevelState>().IsPassed);
    }

    /// <summary>Prepared players may have passed levels that do not exist yet.</summary>
    private static bool IsPassed(Turn turn, string level)
    {
        var path = LevelPath.Parse(level);
        return turn.State<LevelState>().IsPassed(path)
            || Ladder.HasOpened(turn, path with { LevelId = path.LevelId + 1 });
    }
}
