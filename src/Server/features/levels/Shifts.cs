/*
 * Carries one play of a level from its start to its settlement. Start has the level's mode check
 * and charge the player, creates the parties and stores an open LevelPlay. From there Finish pays
 * it out, Quit gives it up, TakeBack refunds it, or the next Start leaves it behind. The stage in
 * LevelPlay ties these together: Leave counts an attempt only while the play is open, so it has to
 * run before Settle or any other change of stage. Apart from Start, the methods ask for the mode
 * again from what the play has stored.
 */
namespace Marrowick.Server;

/// <summary>Starts and settles shifts.</summary>
internal static class Shifts
{
    /// <param name="boosts">Ids of the boosts that the player has chosen.</param>
    /// <param name="eventId">See <see cref="ModeQuestion"/>, also for the last parameter.</param>
    public static LevelPlay Start(
        Turn turn, LevelPath path, int[]? boosts = null, int eventId = 0, bool isInfinite = false)
    {
        var state = turn.State<LevelState>();
        var mode = TryOutMode.ReplaceIfLocked(turn, ModeQuestion.Ask(turn, path, eventId, isInfinite));
        // Throws if the level is refused, so it comes before the open shift is left and before
        // anything is charged.
        mode.CheckStart();
        if (state.Plays is [.., { State: LevelPlay.Stage.Open } left])
        {
            // Must come before the new stage is set: Leave counts the attempt only while the play
            // is still open.
            Leave(turn, left);
            left.State = LevelPlay.Stage.Left;
        }

        // Read before the energy is used, so that TakeBack can restore this balance.
        var energy = Energy.Read(turn, mode.Energy);
        var cost = turn.Rules.Get<LevelTable>().FindLevel(path)!.EnergyCost;
        // The shifts of events always cost their own energy.
        var isFree = mode.Energy == EnergyKind.Standard && Totems.IsActive(turn, Totems.FreePlay);
        Energy.Use(turn, isFree ? 0 : cost, mode.Energy);
        mode.PayStart();
        var taken = Boosts.Take(turn, path, boosts ?? []);
        var stations = turn.Rules.Get<LevelTable>().FindChapter(path)!.StationIds;
        // Drawn before the play exists because the parties are made with the same id.
        var id = turn.NewId();
        var play = new LevelPlay
        {
            Id = id,
            Level = path,
            StartedAt = turn.Now,
            StartedBy = turn.CallId,
            StartedIn = turn.RunId,
            EnergyBefore = energy,
            EventId = eventId,
            IsInfinite = isInfinite,
            IsTryOut = mode is TryOutMode,
            StartCosts = Boosts.PriceOf(taken),
            Parties = Boosts.Hurry(mode.Prepare(MakeParties(turn, mode, id)), taken, path.VenueId),
            Boosts = Array.ConvertAll(taken, boost => boost.Id),
            StationLevels = stations.ToDictionary(
                station => station, station => Upgrades.LevelOf(turn, UpgradeKind.Station, station)),
        };
        state.Add(play);
        return play;
    }

    /// <summary>Refunds the start: the game has not received the answer.</summary>
    [Listener]
    public static void TakeBack(Turn turn, AnswerLost lost)
    {
        // Only the last play can be taken back, and only if the lost call started it; a play
        // started by another call stays open.
        if (turn.State<LevelState>().Plays is not [.., { State: LevelPlay.Stage.Open } play]
            || play.StartedBy != lost.CallId)
            return;
        var mode = ModeQuestion.Ask(turn, play);
        if (play.EnergyBefore is { } energy)
            Energy.Set(turn, energy, mode.Energy);
        mode.ReturnStart();
        Inventory.Return(turn, play.StartCosts);
        // Settled without Leave, so a start that never reached the game does not count as an
        // attempt.
        Settle(turn, play);
    }

    /// <summary>
    /// Reports an open shift only if it began at or after the login in question. The answer is
    /// combined with |=, so a yes from another listener is kept.
    /// </summary>
    [Listener]
    public static void Say(Turn turn, BusyQuestion question)
    {
        if (turn.State<LevelState>().Plays is [.., { State: LevelPlay.Stage.Open } play])
            question.IsBusy |= play.StartedAt >= question.LoggedInAt;
    }

    /// <summary>Settles a shift that the player has given up.</summary>
    public static void Quit(Turn turn, LevelPlay play)
    {
        Leave(turn, play);
        ModeQuestion.Ask(turn, play).Quit();
        // Read after the mode's Quit, so that anything granted there is included.
        play.Rewards = turn.Granted;
        Settle(turn, play);
    }

    /// <summary>Pays for the shift.</summary>
    /// <returns>The result, including what the level's mode adds.</returns>
    public static LevelResult Finish(Turn turn, LevelPlay play, LevelResult result)
    {
        Leave(turn, play);
        var mode = ModeQuestion.Ask(turn, play);
        result = mode.Rate(result);
        // A try-out pays its coins only: it wins no goals, does not raise Finished and announces
        // no LevelFinished.
        if (play.IsTryOut)
        {
            turn.Grant(ItemQuantity.Coins(result.Coins));
            play.Rewards = turn.Granted;
            Settle(turn, play);
            return result;
        }
        var known = mode.Standing.Stars;
        // Goals reached now but not before. With targets of 100, 200 and 300 for stars 1 to 3, 250
        // points and star 1 known, only star 2 is won. Keep relies on this, as it appends the
        // stars without looking for duplicates.
        var won = mode.Goals
            .Where(goal => result.PointsFor(goal.Type) >= goal.Target && !known.Contains(goal.Star))
            .ToArray();
        turn.State<LevelState>().Finished++;
        // ToArray runs Keep to its end here, even where a mode yields its items lazily, so
        // progress is saved before LevelFinished is told.
        var rewards = mode.Keep(result, won).ToArray();
        turn.Grant([ItemQuantity.Coins(result.Coins), .. result.Loot, .. rewards]);
        turn.Tell(new LevelFinished(play.Level, result)
        {
            NewGoals = mode.HasStars ? [.. won.Select(goal => goal.Star)] : [], Goals = mode.Goals, EventId = play.EventId,
        });
        Characters.Serve(turn, play.Level.VenueId, result.Deeds);
        // Read last, so that grants made while LevelFinished is handled or the guests are served
        // are included.
        play.Rewards = turn.Granted;
        Settle(turn, play);
        return result;
    }

    /// <summary>
    /// Loot never appears in kitchens. Elsewhere it comes with the totem or by the number of the
    /// coming shift: with 5 finished and ShiftsPerLoot at 3, number 6 is divisible and has loot.
    /// Shifts that are quit or tried out leave that number unchanged.
    /// </summary>
    public static Party[] MakeParties(Turn turn, LevelMode mode, string playId)
    {
        var path = mode.Level;
        var number = turn.State<LevelState>().Finished + 1;
        var hasLoot = !Kitchens.Has(turn.Rules, path)
            && (Totems.IsActive(turn, Totems.GoldDrop)
                || number % turn.Rules.Get<PartyTable>().Parties.ShiftsPerLoot == 0);
        var chapter = turn.Rules.Get<LevelTable>().FindChapter(path)!.At(turn.Now) with
        {
            StationIds = Kitchens.FindStations(turn, path),
        };
        // Loyalty is applied to a guest first and WithHearts last, so hearts that the level does
        // not count are removed whatever loyalty has changed.
        var parties = new PartyMaker(
            turn.Rules, path, chapter, id => Upgrades.LevelOfDish(turn, id),
            guest => WithHearts(turn, mode, Loyalty.Apply(turn, path.VenueId, guest)), hasLoot, playId, mode.Deck,
            Kitchens.FindNewest(turn, path)).Make();
        return QuestItems.HandOut(turn, path, parties);
    }

    /// <summary>Guests who collect no hearts leave some only where the goal counts them.</summary>
    private static GuestRules WithHearts(Turn turn, LevelMode mode, GuestRules guest) =>
        mode.ScoreType is "Hearts" or "ProjectPoints"
        || turn.Rules.Get<CharacterTable>().Find(guest.Id).Levels.Length > 1
            ? guest
            : guest with { MaxHeartsDropped = 0 };

    /// <summary>Counts an attempt once, however it ends.</summary>
    private static void Leave(Turn turn, LevelPlay play)
    {
        if (play.State == LevelPlay.Stage.Open)
            ModeQuestion.Ask(turn, play).CountAttempt();
    }

    /// <summary>
    /// Empties the parties, so whatever needs them must read them before. Callers that count an
    /// attempt call Leave first.
    /// </summary>
    private static void Settle(Turn turn, LevelPlay play)
    {
        play.State = LevelPlay.Stage.Settled;
        play.SettledIn = turn.SessionId;
        play.Parties = [];
    }
}
