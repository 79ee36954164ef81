namespace Marrowick.Game;

/// <summary>State of the baskets on sale, and whether their window has appeared automatically.</summary>
public sealed class DailyDripController : ASingleton<DailyDripController>
{
    private List<StorePackage> m_DailyDripPackages = [];

    public DailyDripController()
    {
        DailyDripManager.Instance.DailyDripStatusUpdated += StatusUpdated;
        GameEventManager.AddObserver<OnGameRestart>(OnGameRestarted);
    }

    public IReadOnlyList<StorePackage> DailyDripPackages => m_DailyDripPackages;

    /// <summary>Reset when the game restarts.</summary>
    public bool PoppedThisSession { get; private set; }

    public static void OnAppLoad() => CreateIfNeeded();

    public void MarkPoppedThisSession() => PoppedThisSession = true;

    public override void Destroy()
    {
        if (DailyDripManager.InstanceOrNull is { } manager)
            manager.DailyDripStatusUpdated -= StatusUpdated;
        GameEventManager.RemoveObserver<OnGameRestart>(OnGameRestarted);
        base.Destroy();
    }

    private void StatusUpdated() => m_DailyDripPackages = DailyDripManager.Instance.DailyDripStorePackages;

    private void OnGameRestarted(GameEvent gameEvent)
    {
        m_DailyDripPackages.Clear();
        PoppedThisSession = false;
    }
}
