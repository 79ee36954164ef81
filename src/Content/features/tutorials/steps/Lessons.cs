using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Tutorials, in which the player learns each thing by doing it once.</summary>
internal static partial class Lessons
{
    private const int Diner = 1;
    private const int Pizzeria = 2;
    private const int Hotel = 3;
    private const int Bakery = 11;

    /// <summary>
    /// Delay until a screen that has just opened has its buttons. The words come before anybody aims at one.
    /// </summary>
    private const string OnceOpen = "delay=0.05";

    /// <summary>Distance of the table top from the foot of the table.</summary>
    private const float OnTable = 0.5f;

    /// <summary>Width including the chairs.</summary>
    private const float Table = 1.7f;

    /// <summary>Size of the light for a round button among others.</summary>
    private const float Small = 0.75f;

    /// <summary>Height of bubbles about the first table, which keep the guest and her order visible.</summary>
    private const float BelowTable = 0.22f;

    /// <summary>Height of bubbles above a row of choices, and below the thing that they change.</summary>
    private const float AboveChoices = 0.483f;

    /// <summary>Height of bubbles about the first rooms of the hotel.</summary>
    private const float AboveRooms = 0.72f;

    /// <summary>Height of the bubble above the goals of a level.</summary>
    private const float AboveGoals = 0.755f;

    /// <summary>The guest never loses patience, and no other guest arrives.</summary>
    private static readonly string[] s_OneGuest = [Lesson.PatientGuests, "MaxActiveCustomerCount:int=1"];

    /// <summary>Light on the guest at the front of the line, who cannot be tapped.</summary>
    private static readonly string[] s_FirstInLine =
        ["entity=Place1", "positionOffset=0,0.4", "spotlightScale=1.1,1.5", "ring=false"];

    /// <summary>Light on the guest at the first table, and on her order.</summary>
    private static readonly string[] s_FirstAtTable =
        ["entity=table_1", "positionOffset=0,0.5", "spotlightScale=1.75,1.8", "ring=false"];

    public static IEnumerable<Lesson> Make() =>
    [
        Welcome(),
        FirstOrder(),
        FirstBuild(),
        VenueStore(),
        NewDish(),
        Boosts(),
        Brisko(),
        Cook(),
        Energy(),
        VipContinue(),
        Rooms(),
        Lift(),
        Explain("kHearts", Diner, "Goal Icon", Small, Small, speakAt: 0.6f),
        Explain("kSugarHeart", Diner, "microboost_heart_1", Small, Small, speakAt: 0.55f),
        SecondOrder(),
        NewMenu(),
        SwapBell(),
        Explain("kKitchenBell", Diner, "microboost_bell_1", Small, Small, speakAt: 0.55f),
        ExplainBoost("kNapkins", 3),
        ExplainBoost("kMitt", 7),
        Explain("kBalloons", Pizzeria, "microboost_balloons_1", Small, Small, speakAt: 0.55f),
        SelfSeating(),
        .. MakeCollections(),
        .. MakeEpisodes(),
        PrizeWheels(),
        Regatta(),
        SupperClub(),
        Milestone(),
        QuickPlay(),
        Digs(),
        FishVan(),
        Fries(),
        .. MakeTrials(),
    ];

    /// <param name="row">Row of news.json.</param>
    /// <param name="explained">Dishes with a text of their own, which says how to get them.</param>
    public static Lesson MakeNews(JsonNode row, IReadOnlySet<int> explained)
    {
        var lesson = new Lesson((string)row["name"]!);
        var venue = int.Parse(((string)row["triggerValue"]!).Split(',')[0]);
        if ((int?)row["characterId"] is { } guest)
            return IntroduceGuest(lesson, venue, guest).Finish();
        var dish = (int)row["supplyId"]!;
        return Introduce(lesson, venue, dish, (int)row["stationId"]!, explained.Contains(dish), (int?)row["otherSupplyId"])
            .Finish();
    }

    private static Lesson Welcome() => new Lesson("kWelcome")
        .Free()
        .Do(TutorialStepType.PlayCutScene, ["cutsceneBundle=bundle_story", "cutsceneAsset=prologue"])
        .Tap("Play", wide: 1.9f)
        .Free()
        .Finish();

    /// <summary>
    /// Teaches the first order, when only coffee is available. The table keeps the colour of the first guest, so the
    /// second one, of the same kind, is a match.
    /// </summary>
    private static Lesson FirstOrder() => new Lesson("kFirstOrder")
        .Set(s_OneGuest)
        .Free()
        .Await(TutorialActionType.CustomerSpawned)
        .Do(TutorialStepType.PauseLevelTimer)
        .AwaitGuest()
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Do(TutorialStepType.PlaceHighlightAtEntity, s_FirstInLine)
        .Tap("table_1", above: OnTable, wide: Table, speakAt: BelowTable)
        .Await(TutorialActionType.CustomerRequestsOrder)
        .Do(TutorialStepType.PlaceHighlightAtEntity, s_FirstAtTable)
        .Tap("v1_coffee", above: 0.3f, speakAt: BelowTable)
        .Tap("table_1", above: OnTable, wide: Table, speakAt: BelowTable)
        // The coins have to be gone before the next guest can sit down.
        .Await(TutorialActionType.CustomerPartyCheckedOut)
        .Tap("table_1", above: OnTable, wide: Table, speakAt: BelowTable)
        .AwaitGuest()
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Do(TutorialStepType.PlaceHighlightAtEntity, s_FirstInLine)
        .Tap("table_1", above: OnTable, wide: Table, speakAt: BelowTable)
        .Finish();

    /// <summary>Odette has just asked for the terrace. The quest log is open, or opens with the player's tap.</summary>
    private static Lesson FirstBuild() => new Lesson("kFirstBuild")
        .Do(TutorialStepType.RemoveBlockAllTaps)
        .Do(TutorialStepType.QuestStatusLogicSwitch,
            [
                "questRefId=102", "onStatus_Started=look", "onStatus_ReadyToFinish=end", "onStatus_Complete=end",
                "onStatus_AnyOther=wait",
            ])
        .Here("wait").Do(TutorialStepType.WaitForQuestStatus, ["questRefId=102", "questStatusType=Started"])
        .Await(TutorialActionType.PopScene, ScenePaths.kConversationModal.name!)
        // Keeps an extra tap after the last sentence from opening a level.
        .Here("look").Do(TutorialStepType.BlockAllTaps)
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .IfShown("quest_102_Large Action Button", then: "row", otherwise: "log")
        .Here("log").Tap("Quests", from: Side.Right)
        .Do(TutorialStepType.WaitForDelay, ["delay=0.4"])
        .Here("row").Do(TutorialStepType.RefreshRegisteredObjects)
        .Tap("quest_102_Large Action Button", wide: 1.5f, from: Side.Top)
        .Await(TutorialActionType.MapGroupSelectionInitialized, "diner_terrace")
        .Do(TutorialStepType.WaitForDelay, ["delay=0.1"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Do(TutorialStepType.PlaceHighlightAtEntity, ["entity=diner_terrace", "positionOffset=0,0.4"])
        .TapCard(
            "teal_mapgroupselect_button", 530, 212, AboveChoices, Side.Top,
            others: "coral_mapgroupselect_button,butter_mapgroupselect_button")
        .Free()
        .Point("Confirm", wide: 0.75f, from: Side.Right, speakAt: AboveChoices).Await(TutorialActionType.PopScene, "MapGroupSelect")
        .Here("end").Finish();

    /// <summary>
    /// Gives the price once to players who lack it. After spending it elsewhere they see how to get coins, and can close that.
    /// </summary>
    private static Lesson VenueStore() => new Lesson("kVenueStore")
        .Do(TutorialStepType.HasItemLogicBranch, ["items=101:2", "itemType=supply", "onTrue=end", "onFalse=gift"])
        .Here("gift").Do(TutorialStepType.ClaimItem, ["items=coins"])
        .Do(TutorialStepType.OverrideVenueStoreRec, ["coinUpgradeId=101"])
        .Do(TutorialStepType.RefreshVenueStore)
        .Do(TutorialStepType.WaitForDelay, [OnceOpen])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .TapCard("supply_101_price_button", 200, 96, speakAt: 0.4f)
        .Here("end").Free()
        .Finish();

    private static Lesson NewDish() =>
        Introduce(new Lesson("kNewDish"), Diner, dish: 103, station: 13).Finish();

    /// <summary>Introduces a new dish.</summary>
    /// <param name="station">Station that makes the dish.</param>
    /// <param name="hasHowTo">Whether the dish has a text of its own, which says how to get it.</param>
    /// <param name="otherDish">Another new dish of the same station.</param>
    private static Lesson Introduce(
        Lesson lesson, int venue, int dish, int station, bool hasHowTo = false, int? otherDish = null) => OpenWindow(
        lesson.Do(TutorialStepType.SetConfigMacros, [$"macro1=$DISH,{dish}", $"macro2=$STATION,{station}"]), venue,
        [
            "supplyId=$DISH", "stationId=$STATION",
            .. hasHowTo ? [$"{NewItemModal.s_HowToStringKey}=supply:{dish}:howTo"] : Array.Empty<string>(),
            .. otherDish is null ? Array.Empty<string>() : [$"{NewItemModal.s_OtherSupplyIdKey}={otherDish}"],
        ]);

    private static Lesson IntroduceGuest(Lesson lesson, int venue, int guest) => OpenWindow(
        lesson.Do(TutorialStepType.SetConfigMacros, [$"macro1=$GUEST,{guest}"]), venue, ["characterId=$GUEST"]);

    private static Lesson OpenWindow(Lesson lesson, int venue, string[] about) => lesson
        .Set(["PauseIntroForNewItemModal:bool=true", "AllowBackButton:bool=true"])
        .AwaitShift(venue)
        .Do(TutorialStepType.WaitForNewItemModalShouldAppear)
        .Do(TutorialStepType.PushScene,
            [$"bundle={ScenePaths.kNewItemModal.bundle}", $"scene={ScenePaths.kNewItemModal.name}", .. about])
        .Do(TutorialStepType.WaitForGameEvent, ["name=NewItemModalDismissedEvent"]);

    /// <summary>Gives the boost for free before the player selects it: the server knows no lending.</summary>
    private static Lesson Boosts() => new Lesson("kBoosts")
        .Do(TutorialStepType.ClaimItem, ["borrowed_items=boost,1,1"])
        .Do(TutorialStepType.WaitForDelay, [OnceOpen, "tutorialComplete=true"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Tap("Boost_Item_1_Slot", speakAt: AboveGoals)
        .Free()
        .Finish();

    /// <summary>Explains a new boost in the window before the level.</summary>
    private static Lesson ExplainBoost(string lesson, int boost) => AwaitScreen(new Lesson(lesson))
        .ShowButton($"Boost_Item_{boost}_Slot", speakAt: AboveGoals)
        .Free()
        .Finish();

    /// <summary>The toasted bun is unlocked in the same level.</summary>
    private static Lesson Brisko() =>
        Introduce(new Lesson("kBrisko"), Diner, dish: 105, station: 15, hasHowTo: true)
        .Await(TutorialActionType.CustomerSpawned)
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .StopShift()
        .Show("Brisko Meter", speakAt: 0.5f)
        .Do(TutorialStepType.RemoveTutorialSpeechBubble)
        .Free()
        .ContinueShift()
        // A half-full dial shows how it fills, and the first brisko mode comes soon.
        .Do(TutorialStepType.LerpFrenzyPoints, ["frenzyMaxPercent=0.5", "timeToAddFrenzyPoints=2"])
        .Finish();

    /// <summary>Adds a guest who comes first and orders soup.</summary>
    private static Lesson Cook() => new Lesson("kCook")
        .Do(TutorialStepType.DoesControlVenueLoadFlow)
        .Do(TutorialStepType.AddToVenuePartyList, json:
            """
            {"parties": {"first": {
              "id": 9001, "happiness": 100, "happinessDecayInMilliseconds": 30000, "queueDelayInMilliseconds": 500,
              "loot": [], "members": [{"characterId": 1, "tipPercent": 10, "maxHeartsDropped": 3}],
              "orders": [{"orderDelayInMilliseconds": 1500, "processingTimeInMilliseconds": 3000, "supplies": [106]}]
            }}}
            """)
        // Cannot be skipped: the player would end up at a closed door.
        .Do(TutorialStepType.LoadVenueLevel, ["venue=1", "chapter=2", "level=1", "isSkipButtonVisible=false"])
        .Do(TutorialStepType.LoadCurrentVenueScene)
        .Set(s_OneGuest)
        .Do(TutorialStepType.RemoveBlockAllTaps)
        .Await(TutorialActionType.CustomerSpawned)
        .AwaitGuest()
        .Do(TutorialStepType.PauseLevelTimer, ["isSkipButtonVisible=true"])
        .Tap("table_1", above: OnTable, wide: Table, speakAt: BelowTable)
        .Await(TutorialActionType.CustomerRequestsOrder)
        .Do(TutorialStepType.PlaceHighlightAtEntity, s_FirstAtTable)
        .Tap("table_1", above: OnTable, wide: Table, speakAt: BelowTable)
        .Do(TutorialStepType.WaitForSupply, ["supplyId=106", "sbText=tutorial:kCook:3", "sbPosition=0.5,0.25"])
        .Tap("pass_1")
        .Tap("table_1", above: OnTable, wide: Table, speakAt: BelowTable)
        .Finish();

    /// <summary>Players whose first refill is free keep their pearls.</summary>
    private static Lesson Energy() => new Lesson("kEnergy")
        .Do(TutorialStepType.ClaimItem, ["items=refill"])
        .Do(TutorialStepType.WaitForDelay, [OnceOpen])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Tap("Refill", wide: 1.6f)
        .Free()
        .Finish();

    /// <summary>A lost VIP shift costs more than a star, so the first one can be continued for free.</summary>
    private static Lesson VipContinue() => new Lesson("kPayToContinueVIP")
        .Do(TutorialStepType.ClaimItem, ["items=continue", "addToCachedInventory=true"])
        .Do(TutorialStepType.WaitForDelay, [OnceOpen])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Tap("Keep going", wide: 1.6f)
        .Free()
        .Finish();

    /// <summary>The bubbles cover the upper floor, which is still closed.</summary>
    private static Lesson Rooms() => new Lesson("kHotel")
        .AwaitShift(Hotel)
        .Set(s_OneGuest)
        .Await(TutorialActionType.CustomerSpawned)
        // Guests at the front would wait for a room that cannot be clicked yet.
        .Set(["MaxActiveCustomerCount:int=0"])
        .AwaitGuest()
        .Do(TutorialStepType.PauseLevelTimer)
        .TapFirstRoom()
        .Await(TutorialActionType.CustomerRequestsOrder)
        .Tap("rack_1", speakAt: AboveRooms)
        .TapFirstRoom()
        .Await(TutorialActionType.CustomerPartyCheckedOut)
        // Only now do they get up and go.
        .Do(TutorialStepType.WaitForDelay, ["delay=1.5"])
        .TapFirstRoom()
        .Do(TutorialStepType.WaitForDelay, ["delay=2"])
        .TapFirstRoom()
        .Free()
        .Finish();

    private static Lesson TapFirstRoom(this Lesson lesson) =>
        lesson.Tap("room_1", above: 0.6f, wide: 1.6f, speakAt: AboveRooms);

    /// <summary>Introduces the lift of the hotel, from the third level on.</summary>
    private static Lesson Lift() => Explain("kLift", Hotel, "v3_lift_below", 1.1f, 1.3f, above: 0.7f, speakAt: 0.14f);

    /// <summary>Guests of the bakery need nobody who finds them a table.</summary>
    private static Lesson SelfSeating() =>
        Introduce(new Lesson("kBakery"), Bakery, dish: 1102, station: 1152, hasHowTo: true)
        .Set(s_OneGuest)
        // She has just chosen her table, and orders soon.
        .Await(TutorialActionType.CustomerThinkingAboutOrder)
        .Do(TutorialStepType.WaitForDelay, ["delay=0.4"])
        .StopShift()
        .Say(height: 0.2f)
        .Free()
        .Finish();

    /// <summary>Belongs to the first level in which guests order twice.</summary>
    private static Lesson SecondOrder() => new Lesson("kSecondOrder")
        .AwaitShift(Diner)
        // Before the player is busy, so that no tap meant for the shift closes the bubble.
        .Await(TutorialActionType.CustomerSpawned)
        .StopShift()
        .Say()
        .Free()
        .Finish();

    /// <summary>For the first time, dishes that the player has upgraded are off the menu for a whole chapter.</summary>
    private static Lesson NewMenu() =>
        Introduce(new Lesson("kNewMenu"), Diner, dish: 108, station: 18, hasHowTo: true)
        .Await(TutorialActionType.CustomerSpawned)
        .StopShift()
        .Say()
        .Free()
        .Finish();

    /// <summary>The player rings the bell as soon as two groups stand in line. Until then, none can be seated.</summary>
    private static Lesson SwapBell() => new Lesson("kSwapBell")
        .Set([Lesson.PatientGuests, "MaxActiveCustomerCount:int=2"])
        .AwaitShift(Diner)
        .Await(TutorialActionType.CustomerSpawned)
        .Do(TutorialStepType.PauseLevelTimer)
        .Do(TutorialStepType.BlockAllTaps)
        .Await(TutorialActionType.CustomerSpawned)
        .Do(TutorialStepType.WaitForDelay, ["delay=1.5"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Tap("Bell", above: 0.6f, speakAt: 0.48f)
        .Free()
        .Finish();

    /// <summary>Explains a thing of the venue when the first guest comes in.</summary>
    /// <remarks>The other parameters are those of <see cref="Lesson.Show"/>.</remarks>
    private static Lesson Explain(
        string lesson, int venue, string target, float wide = 1, float high = 1, float above = 0, float speakAt = 0) =>
        new Lesson(lesson)
            .AwaitShift(venue)
            .Await(TutorialActionType.CustomerSpawned)
            .Do(TutorialStepType.RefreshRegisteredObjects)
            .StopShift()
            .Show(target, wide, high, above, speakAt)
            .Free()
            .Finish();
}
