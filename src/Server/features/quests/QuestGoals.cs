/*
 * Holds the meaning of each quest type: its target, its price, how it progresses and where to play
 * for it. CountAll gives the target, and progress comes either from ReadStanding, which looks up a
 * total, or from CountIn, which gives the gain of one shift. Types that neither covers are
 * advanced from elsewhere, such as the listeners in QuestDeeds or the payment in QuestCalls.
 * FindPrice and SuggestLevel serve the calls and answers. The methods read the same Vars, whose
 * letters change their meaning with the type, so a new type has to be entered consistently in each
 * method that concerns it.
 */
namespace Marrowick.Server;

/// <summary>
/// Target and progress by type of quest. Some are read from the player's state, so that earlier play counts; others
/// count actions while the quest is started. Ids of 0 mean any.
/// </summary>
internal static class QuestGoals
{
    /// <summary>
    /// The texts must equal the types in the quest table exactly. Their capital letters name the
    /// fields of Vars: here X is the number of stars to pay.
    /// </summary>
    public const string BuildWithStars = "spendXStars";
    public const string OpenVenueWithStars = "spendXStarsToUnlockVenueYChapterZ";
    public const string EarnCurrency = "earnQuantityNOfCurrencyX";
    /// <summary>
    /// N is the target number of stars, while X, Y and Z together form the path of the level.
    /// </summary>
    public const string PassLevel = "earnNStarsInVenueXChapterYLevelZ";
    public const string FillVault = "saveNGemsInVaultEventX";
    public const string OwnPlace = "ownMapItemYInGroupX";

    public const string RollCollection = "rollCollectionXNTimes";
    /// <summary>
    /// Here the target is X and not N, which CountAll takes into account.
    /// </summary>
    public const string GatherItems = "gainQuantityXOfItemY";
    /// <summary>
    /// X is a rank and N the number of times, so X = 3 and N = 2 ask for two places among the first
    /// three.
    /// </summary>
    public const string WinPlace = "placeXRankOrBetterNTimesInEventTemplateY";

    /// <summary>
    /// The amount is the price of a single payment and not a target, so CountAll gives 1: X = 50
    /// and Y = 3 mean one payment of 50 of currency 3.
    /// </summary>
    private const string SpendCurrency = "spendQuantityXofCurrencyY";
    private const string FollowLink = "viewDeepLinkA";
    private const string SeeTeaser = "contentTeaseWithUrlA";
    /// <summary>
    /// The event template is in X here, but in Y for the types that need X for a character. EventOf
    /// keeps track of the difference.
    /// </summary>
    private const string WinEventLevels = "beatEventTemplateXLevelScoreNTimes";
    private const string EarnEventPoints = "earnEventTemplateXProjectPointsN";
    private const string PlayEventLevels = "playEventTemplateXLevelsNTimes";
    private const string DelightInEvent = "serveCharacterXAtMaxHappinessInEventTemplateYNTimes";
    private const string ServeInEvent = "serveCharacterXinEventTemplateYNTimes";
    /// <summary>
    /// The supplies come from the list I, since X is taken by the event.
    /// </summary>
    private const string ServeListInEvent = "serveSupplyInEventTemplateXFromListINTimes";
    private const int StarCurrency = 7;

    /// <summary>
    /// No shift and no standing advances these types; QuestCalls.FollowLink fulfils them when the
    /// link is opened.
    /// </summary>
    public static bool IsLink(QuestTable.Quest quest) => quest.Type is FollowLink or SeeTeaser;

    /// <exception cref="InvalidDataException">Nothing counts quests of this type.</exception>
    public static int CountAll(QuestTable.Quest quest) => quest.Type switch
    {
        "completeSpecificQuestX" or "ownCharacterSkinX" or OwnPlace or BuildWithStars or OpenVenueWithStars
            or SpendCurrency or FollowLink or SeeTeaser => 1,
        GatherItems => quest.Vars.X,
        "serveSupplyXYTimes" => quest.Vars.Y,
        EarnCurrency or PassLevel or FillVault or RollCollection or WinPlace or WinEventLevels or EarnEventPoints
            or PlayEventLevels or DelightInEvent or ServeInEvent or ServeListInEvent or "beatAllVipLevelsNTimes"
            or "colorMatchCharacterXNTimes" or "earnFastServiceBonusNTimes" or "earnNMementosFromMementoSetX"
            or "earnScoreNFromAnyEventTemplateXLevel" or "earnXChainBonusNTimes" or "haveQuantityNOfCurrencyX"
            or "levelCharacterXtoN" or "levelCharacterXVenueYLoyaltyToN" or "levelStationXToN" or "levelSupplyXToN"
            or "ownNAvatarItems" or "ownNItemsFromMapItemSetX" or "playVenueYChapterZLevelNTimes"
            or "serveCharacterXAtMaxHappinessInVenueYChapterZNTimes" or "serveCharacterXinVenueYChapterZNTimes"
            or "serveSupplyFromListINTimes" or "triggerBriskoModeNTimes" or "useBoostXNTimes" or "useStationXNTimes" =>
            quest.Vars.N,
        _ => throw new InvalidDataException($"Quest {quest.Id} has the unknown type {quest.Type}."),
    };

    /// <summary>Item that the quest wants to be spent; null for other types.</summary>
    public static ItemQuantity? FindPrice(QuestTable.Quest quest) => quest.Type switch
    {
        BuildWithStars or OpenVenueWithStars => new ItemQuantity("currency", StarCurrency, quest.Vars.X),
        SpendCurrency => new ItemQuantity("currency", quest.Vars.Y, quest.Vars.X),
        _ => null,
    };

    /// <summary>Progress read from the player's state; null for types that count actions.</summary>
    public static int? ReadStanding(Turn turn, QuestTable.Quest quest)
    {
        // The result is a total, not a gain, and may exceed the target: three stars in a level are
        // 3 even if N is 2. Null and 0 differ: 0 is a standing with nothing reached yet, null
        // tells the caller that this type has no standing.
        var goal = quest.Vars;
        return quest.Type switch
        {
            "completeSpecificQuestX" => turn.State<QuestRecord>().Completed.Contains(goal.X) ? 1 : 0,
            "earnNMementosFromMementoSetX" => Mementos.CountOfGrade(turn, goal.X),
            PassLevel => turn.State<LevelState>().Find(new LevelPath(goal.X, goal.Y, goal.Z))?.Stars.Length ?? 0,
            "haveQuantityNOfCurrencyX" => Inventory.Count(turn, "currency", goal.X),
            "earnScoreNFromAnyEventTemplateXLevel" => Events.FindBestScore(turn, goal.X),
            "levelCharacterXtoN" => Characters.RecordOf(turn, goal.X).Level,
            "levelCharacterXVenueYLoyaltyToN" => Loyalty.LevelOf(turn, goal.Y, goal.X),
            "levelStationXToN" => Upgrades.LevelOf(turn, UpgradeKind.Station, goal.X),
            "levelSupplyXToN" => Upgrades.LevelOf(turn, UpgradeKind.Supply, goal.X),
            "ownCharacterSkinX" => CharacterSkins.Owns(turn, goal.X) ? 1 : 0,
            OwnPlace => IsBuilt(turn, goal.X, goal.Y) ? 1 : 0,
            "ownNAvatarItems" => Wardrobe.FindOwned(turn).Length,
            "ownNItemsFromMapItemSetX" => LookSets.CountOwned(turn, goal.X),
            _ => null,
        };
    }

    /// <summary>Progress that a shift adds to a quest that counts actions.</summary>
    public static int CountIn(Turn turn, LevelFinished shift, QuestTable.Quest quest)
    {
        var (goal, deeds) = (quest.Vars, shift.Result.Deeds);
        // Event quests need a shift in a known event, even if they accept any. With 12 wanted, a
        // shift in event 12 counts and one in 15 does not; with 0 wanted both count, but a shift
        // outside events does not.
        if (EventOf(quest) is { } wanted && (Events.Find(turn, shift.EventId)?.Row.Id is not { } played
            || wanted != 0 && wanted != played))
            return 0;
        // The result is the gain of this one shift. For chains it is the number that are long
        // enough: X = 3 with lengths 2, 3 and 5 gives 2. For lists it is the sum over the ids in
        // I, where supplies not served add 0. Types without a case give 0, so the method can be
        // called for any quest.
        return quest.Type switch
        {
            WinEventLevels => shift.IsWon(turn.Rules) ? 1 : 0,
            EarnEventPoints => shift.Result.ProjectPoints,
            PlayEventLevels => 1,
            DelightInEvent => CountOf(deeds.GuestsDelighted, goal.X),
            ServeInEvent => CountOf(deeds.GuestsServed, goal.X),
            ServeListInEvent or "serveSupplyFromListINTimes" => goal.I.Sum(id => deeds.SuppliesServed.GetValueOrDefault(id)),
            "beatAllVipLevelsNTimes" => VipLevels.IsLastWin(turn, shift.Level) ? 1 : 0,
            "colorMatchCharacterXNTimes" => CountOf(deeds.GuestsMatched, goal.X),
            "earnFastServiceBonusNTimes" => deeds.QuickServices,
            "earnXChainBonusNTimes" => deeds.Chains.Count(length => length >= goal.X),
            "playVenueYChapterZLevelNTimes" => IsIn(goal.Y, goal.Z) && shift.IsWon(turn.Rules) ? 1 : 0,
            "serveCharacterXAtMaxHappinessInVenueYChapterZNTimes" =>
                IsIn(goal.Y, goal.Z) ? CountOf(deeds.GuestsDelighted, goal.X) : 0,
            "serveCharacterXinVenueYChapterZNTimes" =>
                IsIn(goal.Y, goal.Z) ? CountOf(deeds.GuestsServed, goal.X) : 0,
            "serveSupplyXYTimes" => CountOf(deeds.SuppliesServed, goal.X),
            "triggerBriskoModeNTimes" => deeds.BriskoModes,
            "useBoostXNTimes" => CountOf(deeds.BoostsUsed, goal.X),
            "useStationXNTimes" => CountOf(deeds.StationsUsed, goal.X),
            _ => 0,
        };

        // Each part is checked on its own, so venue 2 with chapter 0 accepts every chapter of
        // venue 2.
        bool IsIn(int venue, int chapter) =>
            (venue == 0 || venue == shift.Level.VenueId) && (chapter == 0 || chapter == shift.Level.ChapterId);
    }

    /// <summary>Furthest unlocked level in which the quest can progress.</summary>
    public static LevelPath? SuggestLevel(Turn turn, QuestTable.Quest quest)
    {
        // Event quests look only at the levels of the running event. The search goes from the end
        // of the list, so the last open level wins; there is no suggestion while the event is not
        // on.
        if (EventOf(quest) is { } eventId)
            return Events.FindOn(turn, eventId) is { } run ? Array.FindLast(run.Levels, run.IsLevelOpen) : null;
        var (goal, levels) = (quest.Vars, turn.Rules.Get<LevelTable>());
        // CanCount only says whether a level suits the quest; which levels are unlocked is left to
        // the player's level state.
        return turn.State<LevelState>().FindFurthest(levels, CanCount);

        bool CanCount(LevelPath level)
        {
            // Relies on every level offered by the table having a chapter there.
            var chapter = levels.FindChapter(level)!;
            // Types without a case are not tied to certain levels, so any level suits them and the
            // furthest one is suggested. In the cases for supplies and stations the test for 0
            // comes first, which saves reading the menu when any id will do.
            return quest.Type switch
            {
                PassLevel => level == new LevelPath(goal.X, goal.Y, goal.Z),
                "playVenueYChapterZLevelNTimes" => IsIn(level),
                "colorMatchCharacterXNTimes" => Comes(level),
                "serveCharacterXAtMaxHappinessInVenueYChapterZNTimes" or "serveCharacterXinVenueYChapterZNTimes" =>
                    IsIn(level) && Comes(level),
                "serveSupplyXYTimes" => goal.X == 0 || Menu.Read(turn, level).HasSupply(goal.X),
                "useStationXNTimes" => goal.X == 0 || Menu.Read(turn, level).HasStation(goal.X),
                "useBoostXNTimes" => new GoalOffers(turn, level).IsServed(new("useBoost", 1, goal.X)),
                // These lead to the store of the chapter.
                "levelSupplyXToN" => goal.X == 0 || chapter.SupplyIds.Contains(goal.X),
                "levelStationXToN" => goal.X == 0 || chapter.StationIds.Contains(goal.X),
                _ => true,
            };
        }

        // Tests a candidate level, unlike the function of the same name in CountIn, which tests
        // the level of the shift. It fits only types that keep the venue in Y and the chapter in
        // Z.
        bool IsIn(LevelPath level) =>
            (goal.Y == 0 || goal.Y == level.VenueId) && (goal.Z == 0 || goal.Z == level.ChapterId);

        // X is the character; a level suits if that character is among its visitors.
        bool Comes(LevelPath level) => goal.X == 0 || Characters.FindVisitors(turn, level).Contains(goal.X);
    }

    /// <summary>Event in which the quest can progress: 0 for any, null for quests outside events.</summary>
    private static int? EventOf(QuestTable.Quest quest) => quest.Type switch
    {
        WinEventLevels or EarnEventPoints or PlayEventLevels or ServeListInEvent => quest.Vars.X,
        WinPlace or DelightInEvent or ServeInEvent => quest.Vars.Y,
        _ => null,
    };

    /// <summary>
    /// With counts of 2 for id 4 and 3 for id 9, id 0 gives 5, id 9 gives 3, and id 6, which is
    /// missing, gives 0.
    /// </summary>
    private static int CountOf(IReadOnlyDictionary<int, int> counts, int id) =>
        id == 0 ? counts.Values.Sum() : counts.GetValueOrDefault(id);

    /// <param name="itemId">0 for any look except the initial one.</param>
    private static bool IsBuilt(Turn turn, int groupId, int itemId) =>
        turn.Rules.Get<MapTable>().Find(groupId) is { } group
        && Places.Find(turn, group) is { IsBuilding: false } place
        && place.Owned.Any(id => itemId == 0 ? id != group.Default.Id : id == itemId);
}
