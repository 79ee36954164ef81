using Marrowick.Game;

namespace Marrowick.Driver;

internal static class VanStops
{
    private const string Cook = "2-1-7";
    private const int Day = 24 * 3600, CookingEvent = 2;

    private static readonly LevelPath s_Quay = new(10, 1, 1);

    /// <summary>On a Tuesday the hatch is open.</summary>
    [Stop("CookingLevelIntro", From = "Map", Player = Cook)]
    public static void ToVan(GameRun run)
    {
        run.OpenVan();
        // Whoever is new on its board is asked for his name.
        run.AwaitScene("NameEntryModal");
        run.Tap("That's me!");
        run.AwaitScene("CookingLevelIntro");
    }

    [Stop("CookingStore", From = "CookingLevelIntro", Player = Cook)]
    public static void ToStore(GameRun run) => run.Tap("To the store");

    [Stop("CookingStore.Stations", From = "CookingStore", Player = Cook)]
    public static void ToStations(GameRun run) => run.Tap("CookingStore/Kitchen");

    [Stop("CookingStore.Food", From = "CookingStore", Player = Cook)]
    public static void ToFood(GameRun run) => run.Tap("CookingStore/Food");

    [Stop("CookStoreOddsInfoModal", From = "CookingStore", Player = Cook)]
    public static void ToOdds(GameRun run) => run.Tap("Card 2/icon-info");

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
        AwaitEvent(run);
        CookEventIntroModal.Show(LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking), null);
    }

    /// <summary>After the first stage, for a player who has cooked.</summary>
    [Stop("CookingLeaderboardClaim", From = "Map", Player = Cook, Back = "Map", ChangesPlayer = true)]
    public static void ToPrize(GameRun run)
    {
        AwaitEvent(run);
        run.StartLevel(s_Quay);
        run.FinishLevel();
        run.Skip(3 * Day);
        run.Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
        CookingLeaderboardClaimModal.Open(LTEventManager.Instance.EventInstances.First(
            static instance => instance.eventId == CookingEvent && instance.GetOverallScore() > 0));
    }

    /// <summary>Whoever comes too early waits until Tuesday.</summary>
    public static void OpenVan(this GameRun run)
    {
        AwaitEvent(run);
        run.Until(static () => !SceneManager.Instance.IsTransitioning, what: "a quiet town");
        CookingUtils.LoadLevelIntro(LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking));
    }

    private static void AwaitEvent(GameRun run)
    {
        run.Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
        if (LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking) is not null)
            return;
        run.Skip(Day);
        run.Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
    }
}
