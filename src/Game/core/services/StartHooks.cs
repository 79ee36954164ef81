namespace Marrowick.Game;

/// <summary>Hooks that run once at startup, before any scene.</summary>
public static class StartHooks
{
    /// <summary>The culture comes first, as later hooks may parse or format numbers.</summary>
    public static readonly IReadOnlyList<Action> InOrder =
    [
        DoThingOnAppStartManager.OnAppLoad,
        ServerTimeController.OnAppLoad,
        () => ServicesManager.CreateIfNeeded(),
        VeskaVudUdiManager.OnAppLoad,
        NetworkInProgressModal.OnAppLoad,
        AndroidBackButtonManager.OnAppLoad,
        LevelOutroController.OnAppLoad,
        TotemBoostManager.OnAppLoad,
        TotemStatusChangeTracker.OnAppLoad,
        TutorialManager.OnAppLoad,
        () => VenueStoreRecommendationsStateTracker.CreateIfNeeded(),
        () => SwrveMapContentManager.CreateIfNeeded(),
        WeeklyDeliveryManager.OnAppLoad,
        DailyDripController.OnAppLoad,
        HoverHints.OnAppLoad,
    ];
}
