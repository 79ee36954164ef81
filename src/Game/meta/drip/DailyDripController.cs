/*
 * Mirrors the baskets on sale from DailyDripManager and remembers whether their window has opened
 * automatically. OnAppLoad creates the instance, whose constructor subscribes to the manager;
 * Destroy ends that subscription.
 */
namespace Marrowick.Game;

/// <summary>State of the baskets on sale, and whether their window has appeared automatically.</summary>
public sealed class DailyDripController : ASingleton<DailyDripController>
{
    private List<StorePackage> m_DailyDripPackages = [];

    public DailyDripController()
    {
        DailyDripManager.Instance.DailyDripStatusUpdated += StatusUpdated;
    }

    public IReadOnlyList<StorePackage> DailyDripPackages => m_DailyDripPackages;

    /// <summary>Reset when the game restarts.</summary>
    public bool PoppedThisSession { get; private set; }

    public static void OnAppLoad() => CreateIfNeeded();

    public void MarkPoppedThisSession() => PoppedThisSession = true;

    public override void Destroy()
    {
        // InstanceOrNull is used because the manager may no longer exist at this point.
        if (DailyDripManager.InstanceOrNull is { } manager)
            manager.DailyDripStatusUpdated -= StatusUpdated;
        base.Destroy();
    }

    /// <summary>
    /// Takes the manager's own list, not a copy, so both classes see the same contents.
    /// </summary>
    private void StatusUpdated() => m_DailyDripPackages = DailyDripManager.Instance.DailyDripStorePackages;

    public override void ForgetPlayer()
    {
        m_DailyDripPackages.Clear();
        PoppedThisSession = false;
    }
}
