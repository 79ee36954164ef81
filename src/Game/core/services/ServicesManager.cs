/*
 * Keeps a list of started services and calls them back when they start, tick and stop. The
 * constructor creates a surviving scene object with a ServicesUpdater, whose frame callback leads
 * to UpdateServices; that method sorts the list if needed, copies it and ticks the services that
 * are due. If the updater is disabled or destroyed, it calls ReinstateServicesUpdater, which puts
 * a new one in its place. Exceptions from service callbacks are caught and logged, so one failing
 * service does not keep the rest from running. Destroy stops the remaining services before it
 * removes the updater.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ticks all services once a frame, by priority and each with its own frequency.</summary>
public sealed class ServicesManager : ASingleton<ServicesManager>
{
    private const float UnloadAssetsInterval = 5;

    private readonly List<ServiceInstance> m_ServiceInstances = [];

    /// <summary>Snapshot for the current tick; services that start meanwhile wait for the next frame.</summary>
    private readonly List<ServiceInstance> m_ServiceInstancesToUpdate = [];

    /// <summary>
    /// Set when a service is added or removed, so that sorting costs nothing in frames without such
    /// changes.
    /// </summary>
    private bool m_ServiceInstancesNeedSort;
    /// <summary>
    /// Starts at -1 so that a first tick in frame 0 is not taken for a repeated one.
    /// </summary>
    private int m_LastUpdateFrameCount = -1;
    private ServicesUpdater? m_ServicesUpdater;
    private double m_LastUnloadAssetsTime;

    public ServicesManager()
    {
        Runtime.Host.MemoryLow += OnLowMemory;
        Runtime.Host.Closing += Destroy;
        InstallServicesUpdater();
    }

    public ServicesUpdater? Updater => m_ServicesUpdater;

    /// <param name="updateFrequency">Minimum seconds between two ticks; 0 or less for every frame.</param>
    /// <param name="priorityOrder">Lower ones tick first.</param>
    public void StartService(IService? service, float updateFrequency = -1, short priorityOrder = 10000)
    {
        if (service is null || IsServiceStarted(service))
            return;
        // The service is listed before it is notified, so it already counts as started inside
        // ServiceStarted, and starting it again there does nothing. It stays listed if the
        // callback throws.
        m_ServiceInstances.Add(new ServiceInstance(service, updateFrequency, priorityOrder));
        m_ServiceInstancesNeedSort = true;
        try
        {
            service.ServiceStarted();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "ServicesManager.NotifyServiceStarted(): An uncaught exception occurred while notifying a service that "
                + $"it has been started! Exception details follow:\n{fault}");
        }
    }

    public void StopService(IService? service)
    {
        var place = IndexOf(service);
        if (place < 0)
            return;
        var stopped = m_ServiceInstances[place];
        // The last entry fills the gap, which avoids shifting the others but breaks the priority
        // order, hence the new sort.
        m_ServiceInstances[place] = m_ServiceInstances[^1];
        m_ServiceInstances.RemoveAt(m_ServiceInstances.Count - 1);
        m_ServiceInstancesNeedSort = true;
        Stop(stopped);
    }

    public bool IsServiceStarted(IService? service) => IndexOf(service) >= 0;

    /// <summary>Runs one tick; further calls in the same frame do nothing.</summary>
    public void UpdateServices()
    {
        var clock = Runtime.Clock;
        if (m_LastUpdateFrameCount == clock.FrameNumber)
            return;
        // Stored before any service runs, so that a service that calls UpdateServices itself
        // returns early and does not change the snapshot during the loop.
        m_LastUpdateFrameCount = clock.FrameNumber;

        if (m_ServiceInstancesNeedSort)
            m_ServiceInstances.Sort(ServiceInstanceComparer.Instance);
        m_ServiceInstancesNeedSort = false;

        m_ServiceInstancesToUpdate.AddRange(m_ServiceInstances);
        foreach (var entry in m_ServiceInstancesToUpdate)
        {
            // A service that an earlier one stopped in this tick is still in the snapshot; the
            // flag keeps it from being updated after ServiceStopped.
            if (!entry.wasStopped && entry.IsDue(clock.FrameTime))
                Update(entry.service);
        }
        m_ServiceInstancesToUpdate.Clear();
    }

    public void OnLowMemory()
    {
        var now = Runtime.Clock.GameTime;
        // With a last collection at 12, a call at 17 is ignored and one at 17.1 collects again. As
        // the stored time starts at 0, calls up to game time 5 are ignored too.
        if (now - m_LastUnloadAssetsTime <= UnloadAssetsInterval)
            return;
        m_LastUnloadAssetsTime = now;
        Runtime.CollectGarbage();
    }

    public override void Destroy()
    {
        Runtime.Host.MemoryLow -= OnLowMemory;
        Runtime.Host.Closing -= Destroy;
        // Each entry is removed before its callback, and the count is read again each time, so
        // services may stop or start others while they are being stopped.
        while (m_ServiceInstances.Count > 0)
        {
            var last = m_ServiceInstances[^1];
            m_ServiceInstances.RemoveAt(m_ServiceInstances.Count - 1);
            Stop(last);
        }
        UninstallServicesUpdater(m_ServicesUpdater);
        foreach (var updater in Runtime.Scenes.FindAll<ServicesUpdater>(withInactive: true))
            UninstallServicesUpdater(updater);
        base.Destroy();
    }

    /// <summary>Replaces an updater that was disabled or destroyed.</summary>
    internal void ReinstateServicesUpdater(ServicesUpdater disabled)
    {
        // Must be read before the uninstall, which clears the field when it holds this updater.
        var wasCurrent = m_ServicesUpdater == disabled;
        UninstallServicesUpdater(disabled);
        if (wasCurrent)
            InstallServicesUpdater();
    }

    private void InstallServicesUpdater()
    {
        var holder = SceneObject.Create("--- Orbanit ServicesUpdater ---");
        m_ServicesUpdater = holder.AddComponent<ServicesUpdater>();
        Runtime.Scenes.MakeSurvivor(holder);
    }

    private void UninstallServicesUpdater(ServicesUpdater? updater)
    {
        if (updater == null)
            return;
        // Must come before the object is destroyed: the updater's Disabled and Destroyed callbacks
        // would otherwise ask for a replacement.
        updater.EnableResiliency = false;
        if (m_ServicesUpdater == updater)
            m_ServicesUpdater = null;
        if (updater.SceneObject.Stage == ObjectStage.Live)
            updater.SceneObject.Destroy();
    }

    /// <summary>
    /// Compares references, so two services that are equal by value can both run. Null gives -1,
    /// because StartService never adds it.
    /// </summary>
    private int IndexOf(IService? service) => m_ServiceInstances.FindIndex(i => ReferenceEquals(i.service, service));

    private static void Update(IService service)
    {
        try
        {
            service.ServiceUpdate();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "ServicesManager.UpdateServices(): An uncaught exception occurred while  updating a service!",
                forwardedException: fault);
        }
    }

    private static void Stop(ServiceInstance stopped)
    {
        stopped.wasStopped = true;
        try
        {
            stopped.service.ServiceStopped();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "ServicesManager.NotifyServiceStopped(): An uncaught exception occurred while notifying a service that "
                + "it has been stopped!",
                forwardedException: fault);
        }
    }

    private sealed class ServiceInstance(IService service, float updateFrequency, short priorityOrder)
    {
        public readonly IService service = service;
        public readonly short priorityOrder = priorityOrder;
        public bool wasStopped;

        /// <summary>Starts at the maximum, so that a new service runs in its first tick.</summary>
        private float m_TimeSinceLastUpdate = float.MaxValue;

        public bool IsDue(float frameTime)
        {
            // The time is checked before the frame is added. With a frequency of 1 and frames of
            // 0.4, a service ticks, waits three frames while the time grows to 0.4, 0.8 and 1.2,
            // and ticks in the fourth.
            if (updateFrequency > 0 && m_TimeSinceLastUpdate < updateFrequency)
            {
                m_TimeSinceLastUpdate += frameTime;
                return false;
            }
            m_TimeSinceLastUpdate = 0;
            return true;
        }
    }

    private sealed class ServiceInstanceComparer : IComparer<ServiceInstance>
    {
        public static readonly ServiceInstanceComparer Instance = new();

        /// <summary>
        /// Shorts are subtracted as ints, so the result cannot overflow. Services of equal priority
        /// have no guaranteed order, as List.Sort is not stable.
        /// </summary>
        public int Compare(ServiceInstance? a, ServiceInstance? b) => a!.priorityOrder - b!.priorityOrder;
    }
}
