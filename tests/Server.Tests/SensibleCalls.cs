/*
 * Builds request objects that fit what a player could ask for at this moment, for the random
 * session in SensibleCallTests. That test looks up a path in All, runs the function found there on
 * a fresh turn, picks one of the results at random and sends it as JSON. The functions read the
 * player's state and the rule tables through the turn; where several paths take the same request,
 * they share one of the private helpers below. Nothing is remembered between calls, so the wishes
 * follow the state as the session changes it.
 */
namespace Marrowick.Server.Tests;

/// <summary>Sensible calls for a player's current state, by path. Most of them succeed.</summary>
internal static class SensibleCalls
{
    /// <summary>
    /// First argument of each UpgradeRequest, both for the loyalty stamps in All and for the
    /// supplies and stations in UpgradesOf, so the three kinds of upgrade are asked for in the same
    /// way.
    /// </summary>
    private const string Story = "story";

    /// <summary>
    /// Each function returns the possible parameters of one call, and the caller chooses among
    /// them. An empty result means that nothing sensible can be asked now, and the test then skips
    /// the path: no basket in DripState, for instance, gives no drip to collect. Some functions
    /// give a request in any state, such as the finish of a clip, which falls back to an empty id
    /// without a ticket. Many results are lazy and read the turn only when listed, so list them
    /// while that turn is in use. A path with parameters that has no entry here fails the test at
    /// its start.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Turn, IEnumerable<object>>> All =
        new Dictionary<string, Func<Turn, IEnumerable<object>>>
        {
            // Clips and letters.
            ["game/ad/start"] = static _ =>
            [
                .. new[] { ("map_rva", 101), ("energy_refill", 102), ("quest", 101), ("mailbox_Ad", 10955), ("cooking_continue", 6181) }
                    .Select(static clip => new Clips.StartRequest(
                        "rewardedInterstitial", clip.Item1, $"rewardId rewarditem_{clip.Item2} quantity 1")),
            ],
            ["game/ad/finish"] = static turn => [new Clips.FinishRequest(turn.State<ClipState>().Ticket?.Id ?? "")],
            ["game/payment/redeem"] = static turn =>
                [new ClipPayments.RedeemRequest([.. turn.State<ClipState>().Payments.Select(static payment => payment.Id)])],
            ["game/inbox/update"] = static turn =>
                LettersOf(turn).Select(static id => new InboxCalls.UpdateRequest([id], [id])),
            ["game/inbox/collect"] = static turn => LettersOf(turn).Select(static id => new InboxCalls.CollectRequest(id)),
            ["game/announcements"] = static _ => [new Announcements.Request("map")],
            ["game/modal/complete"] = static turn => turn.Rules.Get<ModalTable>().SystemModals.Select(static modal =>
                new Modals.CompleteRequest(
                    modal.Id,
                    Array.ConvertAll(modal.Questions, static ask => new Modals.Response(ask.Id, [ask.Answers[0].Id])),
                    Dismissed: false)),

            // Shifts.
            ["game/venue/level/init"] = static turn => LevelsOf(turn),
            ["game/venue/cdx/level/init"] = static turn => LevelsOf(turn),
            ["game/venue/level/start"] = static turn => LevelsOf(turn),
            ["game/venue/level/finish"] = static turn => ReportsOf(turn),
            ["game/venue/level/quit"] = static turn => ReportsOf(turn),
            ["game/venue/level/continue"] = static turn =>
                turn.State<LevelState>().Plays.TakeLast(1).Select(static play => new Continues.ContinueRequest(play.Id, Purchase: true)),
            ["game/venue/milestonelevel/unlock"] = static turn =>
                RunsOf(turn).SelectMany(static run => run.Levels.Select(level => new Milestones.UnlockRequest(run.Run.Id, level))),
            ["game/player/energy/refill"] = static _ => [new EnergyCalls.RefillRequest(0), new EnergyCalls.RefillRequest(1)],

            // Events.
            ["game/event/claim"] = static turn => AboutRuns(turn),
            ["game/event/level/suggested"] = static turn => AboutRuns(turn),
            ["game/event/refresh/plays"] = static turn => AboutRuns(turn),
            ["game/event/leaderboard/rank"] = static turn => AboutRuns(turn),
            ["game/event/leaderboard/streak"] = static turn => AboutRuns(turn),
            ["game/event/leaderboard"] = static turn => AboutRuns(turn),
            ["game/event/level/claim"] = static turn =>
                RunsOf(turn).SelectMany(static run => run.Levels.Select(level => new EventCalls.LevelRequest(run.Run.Id, level))),
            ["game/event/brisko-delight/claim/reward"] = static _ => [.. Count(-1, 8).Select(static i => new MilestoneTrack.ClaimRequest(i))],
            ["game/vip"] = static _ => [new VipCalls.SessionRequest(Clean: true)],
            ["game/vip/claim"] = static _ => [.. Count(0, 5).Select(static i => new VipCalls.ClaimRequest(i))],
            ["game/dashboard/meter/claim"] = static turn =>
            [
                .. DashboardCalls.Show(turn).FreeCurrencyMeter.Select(static node => new DashboardCalls.ClaimRequest(node.Threshold, false, false)),
                .. DashboardCalls.Show(turn).PaidCurrencyMeter.Select(static node => new DashboardCalls.ClaimRequest(node.Threshold, true, false)),
            ],
            ["game/dashboard/meter/expired/collect"] = static turn =>
                turn.State<EpisodeState>().Ended.Select(static episode => new DashboardCalls.LeftOverRequest(episode.Id)),

            // Mini-games and wheels.
            ["game/minigame/purchase"] = static turn => FindMiniGame(turn),
            ["game/minigame/start"] = static turn => FindMiniGame(turn),
            ["game/minigame/continue"] = static turn => FindMiniGame(turn),
            ["game/minigame/claim-reward"] = static turn => FindMiniGame(turn),
            ["game/minigame/complete"] = static turn => MiniGameWeek.Find(turn, turn.Now)
                .Where(opening => opening.Id == turn.State<MiniGameState>().Open?.InstanceId)
                .Select(static opening => new MiniGames.FinishRequest(opening.Id, opening.Game.Targets[^1], Win: true)),
            ["game/minigame/leaderboard"] = static turn => AboutWeeks(turn),
            ["game/minigame/lb/streaks"] = static turn => AboutWeeks(turn),
            ["game/minigame/lb/claim-reward"] = static turn => AboutWeeks(turn),
            ["game/event/gachawheel/award"] = static turn => AboutWheels(turn),
            ["game/event/gachawheel/shuffle"] = static turn => AboutWheels(turn),
            ["game/event/gachawheel/manualshuffle"] = static turn => AboutWheels(turn),
            ["game/event/gachawheel/purchase-spin"] = static turn => AboutWheels(turn),
            ["game/event/gachawheel/rewardpool/purchase-reward"] = static turn =>
                turn.Rules.Get<PrizeWheelTable>().PrizeWheels.Shop.Select(static offer => new PrizeWheels.PurchaseRequest(offer.RewardId)),

            // Goals, quests and tutorials.
            ["game/daily/goals/collect"] = static _ => Count(0, 4).SelectMany(static i => new[]
            {
                new GoalCalls.CollectRequest(DailyGoals.Standard, i), new GoalCalls.CollectRequest(DailyGoals.Kitchen, i),
            }),
            ["game/daily/goals/swap"] = static _ =>
                [new GoalCalls.SwapRequest(DailyGoals.Standard), new GoalCalls.SwapRequest(DailyGoals.Kitchen)],
            ["game/quest/start"] = static turn => AboutQuests(turn),
            ["game/quest/spend"] = static turn => AboutQuests(turn),
            ["game/quest/skip"] = static turn => AboutQuests(turn),
            ["game/quest/finish"] = static turn => AboutQuests(turn),
            ["game/quest/link/complete"] = static turn => AboutQuests(turn),
            ["game/tutorial/finish"] = static turn => TutorialsOf(turn).Select(static one => new TutorialCalls.EndRequest(one.Id)),
            ["game/tutorial/skip"] = static turn => TutorialsOf(turn).Select(static one => new TutorialCalls.SkipRequest(one.Id, "")),
            ["game/tutorial/items/claim"] = static turn => TutorialsOf(turn).SelectMany(
                static one => one.Claims, static (one, claim) => new TutorialCalls.ClaimRequest(one.Id, claim.Name)),
            ["game/daily/delivery/claim"] = static turn => Deliveries.Update(turn).CurrentDeliveryState is { } van
                ? [new Deliveries.PickRequest(van.CurrentDay, van.DaysClaimed.Count)]
                : [],
            ["game/daily/delivery/collect"] = static _ =>
            [
                new Deliveries.CollectRequest(CollectAll: true, Late: false),
                new Deliveries.CollectRequest(CollectAll: false, Late: true),
            ],
            ["game/daily/drip/collect"] = static turn =>
                turn.State<DripState>().Current is { } basket ? [new DailyDrip.CollectRequest(basket.DripId, basket.NextDay)] : [],

            // Purchases.
            ["game/store/purchase"] = static turn =>
                turn.Rules.Get<PackageTable>().Packages.Select(static package => new Packages.PurchaseRequest(package.Id)),
            ["game/store/collection/roll"] = static turn =>
                turn.Rules.Get<CollectionTable>().Collections.Select(static one => new Collections.RollRequest(one.Id)),
            ["game/store/rewardcode/redeem"] = static turn =>
                turn.Rules.Get<AccountTable>().RewardCodes.Select(static code => new RewardCodes.CodeRequest(code.Code)),
            ["game/store/more/offers"] = static _ => [new GlobalStore.MoreRequest([ItemQuantity.Coins(1), ItemQuantity.Gems(1)])],
            ["game/store/vault/start"] = static turn =>
                [new Vaults.StartRequest(Calendar.RunAround(RunKind.Vault, turn.Now).Id)],
            ["game/store/venue"] = static turn => StoryLevelsOf(turn).Select(static level => new VenueStore.StoreRequest(level)),
            ["game/store/venue/milestone"] = static turn =>
                from venue in VenueProgress.Read(turn)
                from milestone in turn.Rules.Get<UpgradeTable>().MilestonesOf(venue.Id, Upgrades.CountOwned(turn, venue.Id))
                select new VenueStore.MilestoneRequest(new LevelPath(venue.Id, 1, 1), milestone.Upgrades),
            ["game/store/venue/cooking"] = static turn => [new KitchenStore.StoreRequest(Kitchens.FindFirst(turn.Rules))],
            ["game/store/purchase/supply"] = static turn =>
                Kitchens.FindRecipes(turn.Rules, Kitchens.FindFirst(turn.Rules))
                    .Where(recipe => recipe.CostId != 0 && !Kitchens.HasLearned(turn, recipe.SupplyId)).Take(1)
                    .Select(static recipe => new KitchenStore.RecipeRequest(recipe.SupplyId, recipe.VenueId, recipe.ChapterId)),
            ["game/venue/upgrade/supply/random"] = static turn => AboutKitchen(turn),
            ["game/venue/upgrade/station/random"] = static turn => AboutKitchen(turn),
            ["game/venue/upgrade/supply"] = static turn => UpgradesOf(turn, UpgradeKind.Supply),
            ["game/venue/upgrade/station"] = static turn => UpgradesOf(turn, UpgradeKind.Station),
            ["game/venue/upgrade/character/loyalty"] = static turn =>
                from venue in VenueProgress.Read(turn)
                from stamp in Loyalty.Advise(turn, venue.Id, isAllOpen: true)
                select new UpgradeCalls.UpgradeRequest(Story, venue.Id, stamp.CharacterId, stamp.Level),

            // Guests, clothes and the town.
            ["game/character/upgrade"] = static turn => turn.State<CharacterState>().Records
                .Select(static guest => new Characters.UpgradeRequest(guest.Key, guest.Value.Level + 1)),
            ["game/character/skin"] = static turn => turn.Rules.Get<CharacterTable>().Characters
                .Select(row => new CharacterSkins.WearRequest(row.Id, CharacterSkins.FindOwned(turn, row)[^1])),
            ["game/avatar/update"] = static turn => [new Wardrobe.DressRequest(new Wardrobe.Pieces(1, Wardrobe.FindOwned(turn)))],
            ["game/avatar/closet/purchase"] = static turn =>
                turn.Rules.Get<WardrobeTable>().AvatarItems.Select(static piece => new Wardrobe.PurchaseRequest(piece.Id)),
            ["game/avatar/closet/reward/collect"] = static turn =>
                turn.Rules.Get<WardrobeTable>().AvatarItemSets.Select(static set => new Wardrobe.SetRequest(set.Id)),
            ["game/player/map"] = static turn => LooksOf(turn),
            ["game/player/map/generator/activate"] = static turn => LooksOf(turn, makesPoints: true),
            ["game/player/map/generator/collect"] = static turn => LooksOf(turn, makesPoints: true),
            ["game/player/map/accelerate"] = static turn => AboutPlaces(turn),
            ["game/player/map/acknowledge"] = static turn => AboutPlaces(turn),
            ["game/player/map/set/collect"] = static turn =>
                turn.Rules.Get<MapTable>().MapItemSets.Select(static set => new LookSets.SetRequest(set.Id)),
            ["game/player/map/spawn/object"] = static turn => turn.State<MapState>().SpawnObjects
                .Select(static thing => new SpawnObjects.SpawnRequest(thing.Id, thing.ConfigId)),

            // Names and friends.
            ["game/player/displayname/set"] = static _ => [new Profiles.NameRequest("Captain Jo"), new Profiles.NameRequest("Skipper")],
            ["game/player/username/set"] = static _ => [new UserNames.NameRequest("captain_jo")],
            ["game/player/profile/memento"] = static turn =>
                turn.State<MementoState>().Earned.Keys.Append(0).Select(static id => new Profiles.PictureRequest(id)),
            ["game/player/email"] = static _ => [new Addresses.AddressRequest("jo@harbour.example", SubscribeToOffers: true)],
            ["game/player/viewed/item"] = static _ =>
                [new ViewedItems.UpdateRequest([new ViewedItems.ItemUpdate(ViewedItems.Types[0], "1", Viewed: true)])],
            ["game/reward/detail"] = static turn =>
                turn.Rules.Get<RewardTable>().Rewards.Select(static reward => new Rewards.DetailRequest([reward.Id])),
            ["game/referral/link"] = static turn =>
                turn.SharedState<InvitationCodeState>().Owners.Keys.Select(static code => new Friends.LinkRequest(code)),
            ["game/referral/invitee"] = static turn => [new Friends.InviteeRequest(turn.PlayerId)],
            ["game/referral/invitor/rewards/install"] = static _ =>
                [.. Count(0, 4).Select(static i => new FriendRewards.IndexRequest(i))],
            ["game/referral/invitor/rewards/milestone"] = static turn =>
                turn.State<FriendState>().Invited.Select(static friend => new FriendRewards.FriendRequest(friend.PlayerId)),
        };

    /// <summary>
    /// The second argument is how many numbers to give, not the last one. Count(-1, 8) gives -1 to
    /// 6, and Count(0, 5) gives 0 to 4. The daily goals use Count(0, 4) with two requests for each
    /// number, which makes eight wishes.
    /// </summary>
    private static IEnumerable<int> Count(int first, int count) => Enumerable.Range(first, count);

    /// <summary>
    /// One id for each letter in the inbox, in the order of the state. Both inbox calls make one
    /// request per id, so a request concerns a single letter; the update names that letter in both
    /// of its lists. With an empty inbox there are no ids, and both calls are skipped.
    /// </summary>
    private static IEnumerable<string> LettersOf(Turn turn) =>
        turn.State<InboxState>().Letters.Select(static letter => letter.Id);

    /// <summary>
    /// Gives the runs that Events finds for this player and turn. AboutRuns needs just their ids,
    /// while the level claims, the unlocking of milestone levels and LevelsOf also go through the
    /// levels of each run, so they start from here and not from AboutRuns.
    /// </summary>
    private static EventRun[] RunsOf(Turn turn) => Events.FindAll(turn);

    /// <summary>
    /// One request per run, holding nothing but its id, which is all that the claim, refresh,
    /// suggestion and leaderboard calls need. It does not look at whether the run has something to
    /// claim or a board to show, so a wish from here may still be refused.
    /// </summary>
    private static IEnumerable<object> AboutRuns(Turn turn) =>
        RunsOf(turn).Select(static run => new EventCalls.RunRequest(run.Run.Id));

    /// <summary>
    /// Levels for which the player has a progress record, without those that belong to kitchens.
    /// The order of the records is kept, and LevelsOf relies on that when it takes the last five:
    /// of twelve records with three in kitchens, nine remain here and the fifth to ninth are
    /// offered. The venue store asks about all nine.
    /// </summary>
    private static IEnumerable<LevelPath> StoryLevelsOf(Turn turn) => turn.State<LevelState>().Progress
        .Select(static progress => progress.Level).Where(level => !Kitchens.Has(turn.Rules, level));

    /// <summary>Includes levels of events, kitchens and quick play.</summary>
    private static IEnumerable<object> LevelsOf(Turn turn) =>
    [
        .. StoryLevelsOf(turn).TakeLast(5).Select(static level => new LevelCalls.StartRequest(level)),
        .. RunsOf(turn).SelectMany(static run => run.Levels.Where(run.IsLevelOpen).Select(
            level => new LevelCalls.StartRequest(level, EventId: run.Run.Id))),
        .. turn.Rules.Get<VipTable>().VipLevels.Select(static pillar => new LevelCalls.StartRequest(pillar.Server.Level)),
        .. QuickPlay.Find(turn) is { Level: { } dealt } ? [new LevelCalls.StartRequest(dealt, InfiniteMode: true)] : Array.Empty<object>(),
    ];

    /// <summary>Reports in which all guests who can have arrived were served at full happiness.</summary>
    private static IEnumerable<object> ReportsOf(Turn turn) => turn.State<LevelState>().Plays.TakeLast(1).Select(play =>
        new LevelCalls.ReportRequest(
            play.Id, PlayedShift.Of(play.Parties, play.Parties.Length, (turn.Now - play.StartedAt) / 1000.0)));

    /// <summary>
    /// At most one request, for the first opening that the week has at the present time. Purchase,
    /// start, continue and claim share it, so a random session tends to act on the same game.
    /// Completing a game does not use it, but looks for the opening whose id is that of the game
    /// now open, and so gives no wish while none is open.
    /// </summary>
    private static IEnumerable<object> FindMiniGame(Turn turn) =>
        MiniGameWeek.Find(turn, turn.Now).Take(1).Select(static opening => new MiniGames.PlayRequest(opening.Id));

    /// <summary>
    /// The mini-game leaderboards are asked for by tag and not by the id of an opening, so the tags
    /// come from MiniGameBoard. The board, the streaks and the claim of its reward each get one
    /// request per tag, and none if the player has no tags.
    /// </summary>
    private static IEnumerable<object> AboutWeeks(Turn turn) =>
        MiniGameBoard.FindTags(turn).Select(static tag => new MiniGameBoard.TagRequest(tag));

    /// <summary>
    /// One request for each wheel in the rules, whatever the player's state, so the number of
    /// wishes stays the same through the session. Award, both shuffles and the purchase of a spin
    /// share them. Buying from the reward pool needs the id of a reward, and therefore takes the
    /// offers of the shop instead.
    /// </summary>
    private static IEnumerable<object> AboutWheels(Turn turn) =>
        turn.Rules.Get<PrizeWheelTable>().PrizeWheels.Wheels.Select(static wheel => new PrizeWheels.WheelRequest(wheel.Id));

    /// <summary>
    /// One request for each quest the player has open. Start, spend, skip, finish and link
    /// completion all get the same ids, without regard to how far a quest has come, so a finish may
    /// be asked for before the quest is done. Without an open quest these five paths are skipped.
    /// </summary>
    private static IEnumerable<object> AboutQuests(Turn turn) =>
        turn.State<QuestRecord>().Open.Keys.Select(static id => new QuestCalls.QuestRequest(id));

    /// <summary>
    /// Gives the rows of the table and not requests, because the callers need different parts of
    /// them. Finish and skip use the id; the claim of items makes one request per entry in Claims,
    /// so a tutorial with three claims gives three wishes and one without claims gives none.
    /// Tutorials that the player has not reached are left out.
    /// </summary>
    private static IEnumerable<TutorialTable.Tutorial> TutorialsOf(Turn turn) =>
        turn.Rules.Get<TutorialTable>().Tutorials.Where(tutorial => Tutorials.IsReached(turn, tutorial));

    /// <summary>
    /// Always a single request, the same for a random supply and a random station; the path alone
    /// decides which is meant. It concerns the kitchen that the cooking store and the purchase of
    /// recipes also use, so that the wishes of a session meet in one kitchen.
    /// </summary>
    private static IEnumerable<object> AboutKitchen(Turn turn)
    {
        // The third value is dropped, since a box is asked for by venue and chapter only.
        var (venue, chapter, _) = Kitchens.FindFirst(turn.Rules);
        return [new KitchenStore.BoxRequest(venue, chapter)];
    }

    /// <summary>
    /// For each venue the player has progress in, takes each thing of the given kind and asks for
    /// its next upgrade. The pattern drops a thing with no next upgrade, where next is null, and
    /// one whose upgrade has an empty cost. The request names the number of the upgrade to reach:
    /// if FindNext gives number 3 with one item as its cost, 3 is sent. The order of venue, thing
    /// and next matters, as each step uses the one before.
    /// </summary>
    private static IEnumerable<object> UpgradesOf(Turn turn, UpgradeKind kind) =>
        from venue in VenueProgress.Read(turn)
        from thing in Upgrades.ThingsOf(turn, venue.Id, kind)
        let next = Upgrades.FindNext(turn, kind, thing)
        where next is { Cost.Length: > 0 }
        select new UpgradeCalls.UpgradeRequest(Story, venue.Id, thing.Id, next.Number);

    /// <summary>
    /// Pairs every look with its place, as the request needs both ids: two places with three and
    /// four looks give seven wishes. By default all looks in the rules are offered, owned or not.
    /// With makesPoints, only those with a generator remain, for the calls that activate it or
    /// collect from it; MakeRich in SensibleCallTests grants exactly these looks, among others, so
    /// that such calls can succeed.
    /// </summary>
    private static IEnumerable<object> LooksOf(Turn turn, bool makesPoints = false) =>
        from place in turn.Rules.Get<MapTable>().MapItemGroups
        from look in place.Items
        where !makesPoints || look.EventPointGenerator is not null
        select new MapCalls.ItemRequest(place.Id, look.Id);

    /// <summary>
    /// Unlike LooksOf, this goes by the places recorded in the player's own state and not by the
    /// rules. A place can thus be accelerated or acknowledged only once the map state holds it;
    /// while that is empty, both calls are skipped. Whether a place has anything left to accelerate
    /// is not checked, so a refusal is possible.
    /// </summary>
    private static IEnumerable<object> AboutPlaces(Turn turn) =>
        turn.State<MapState>().Places.Keys.Select(static id => new MapCalls.GroupRequest(id));
}
