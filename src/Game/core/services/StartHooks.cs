namespace Marrowick.Game;

/// <summary>What runs once when the game begins, before any scene.</summary>
public static class StartHooks
{
    /// <summary>The culture comes first: all that follows may read and write numbers.</summary>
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
    ];
}
