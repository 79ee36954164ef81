/*
 * Drives the game to the cooking van, its store and the windows of its event. The methods form
 * chains through the Stop attributes: a method starts on the screen named in From, so ToStations
 * relies on the store that ToStore opened. Some windows are reached by tapping, others are opened
 * directly from code. ToFullPurse and ToPrize play a level themselves, because what they show
 * depends on its result.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class VanStops
{
    private const string Cook = "2-1-7";
    /// <summary>
    /// ThreeDays is in seconds: 3 * 24 * 3600 = 259,200. CookingEvent is both the argument of the
    /// coming-soon window and the eventId that ToPrize looks for.
    /// </summary>
    private const int CookingEvent = 2, ThreeDays = 3 * 24 * 3600;

    private static readonly LevelPath s_Quay = new(10, 1, 1);

    /// <summary>Open on Tuesdays.</summary>
    [Stop("CookingLevelIntro", From = "Map", Player = Cook)]
    public static void ToVan(GameRun run) => run.OpenVan();

    [Stop("CookingStore", From = "CookingLevelIntro", Player = Cook)]
    public static void ToStore(GameRun run) => run.Tap("To the store");

    [Stop("CookingStore.Stations", From = "CookingStore", Player = Cook, Back = "CookingLevelIntro")]
    public static void ToStations(GameRun run) => run.Tap("CookingStore/Kitchen");

    [Stop("CookingStore.Food", From = "CookingStore", Player = Cook, Back = "CookingLevelIntro")]
    public static void ToFood(GameRun run) => run.Tap("CookingStore/Food");

    [Stop("CookStoreOddsInfoModal", From = "CookingStore", Player = Cook)]
    public static void ToOdds(GameRun run) => run.Tap("Card 2/icon-info");

    /// <summary>
    /// Taps the same path as ToSupply; the tab left open by ToStations decides that a station and
    /// not a supply is shown.
    /// </summary>
    [Stop("CookingStoreStationInfoModal", From = "CookingStore.Stations", Player = Cook)]
    public static void ToStation(GameRun run) => run.Tap("Slot/Face");

    [Stop("CookingStoreSupplyInfoModal", From = "CookingStore.Food", Player = Cook)]
    public static void ToSupply(GameRun run) => run.Tap("Slot/Face");

    [Stop("CookEventStagesModal", From = "CookingLevelIntro", Player = Cook)]
    public static void ToStages(GameRun run) => run.Tap("Stages");

    [Stop("CookEventTruckBuckInfoModal", From = "CookingLevelIntro", Player = Cook)]
    public static void ToMoney(GameRun run) => CookEventTruckBuckInfoModal.Open(300, null);

    [Stop("CookEventComingSoonModal", From = "Map", Player = Cook)]
    public static void ToNews(GameRun run) => CookEventComingSoonModal.Open(CookingEvent);

    [Stop("CookEventIntroModal", From = "Map", Player = Cook)]
    public static void ToInvitation(GameRun run)
    {
        // The active event is looked up right after this, so it has to be there first.
        run.AwaitCookingEvent();
        CookEventIntroModal.Show(LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking), null);
    }

    /// <summary>Earnings beyond the maximum balance are lost.</summary>
    [Stop("LevelOutro.FullPurse", From = "CookingLevelIntro", Player = Cook, Trial = "fullPurse", IsMoment = true,
        ChangesPlayer = true, Back = "CookingStore")]
    public static void ToFullPurse(GameRun run)
    {
        run.Tap("CookingLevelIntro/Play");
        run.AwaitScene("Venue_Cooking_2");
        ShiftPlayer.For(run, Pace.Quick).PlayShift();
        run.Await("Stars/Tap to continue");
        run.Wait(1);
        // A tap in the middle leaves the stars for the rewards, where the stop ends without
        // tapping on.
        run.Tap(run.Host.Display.SafeArea.Size / 2);
        run.Await("Rewards/Tap to continue");
        run.Wait(1);
    }

    /// <summary>After the first stage, for a player who has cooked.</summary>
    [Stop("CookingLeaderboardClaim", From = "Map", Player = Cook, Back = "Map", ChangesPlayer = true)]
    public static void ToPrize(GameRun run)
    {
        run.AwaitCookingEvent();
        run.StartLevel(s_Quay);
        run.FinishLevel();
        run.Skip(ThreeDays);
        // The level has to come first, as it gives the score above 0, and the refresh has to come
        // after the skipped days and before EventInstances is read. First throws if no instance of
        // the event has a score.
        run.Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
        CookingLeaderboardClaimModal.Open(LTEventManager.Instance.EventInstances.First(
            static instance => instance.eventId == CookingEvent && instance.GetOverallScore() > 0));
    }
}
