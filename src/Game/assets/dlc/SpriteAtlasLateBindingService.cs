/*
 * Answers the engine's atlas requests by finding the bundle for a tag, opening it if needed and
 * passing the loaded atlas to the callback. Requests that come before the manifest is loaded, or
 * whose bundle or atlas fails to load, are kept and repeated on later ticks. RequestAtlas serves
 * both new and repeated requests, so it records additions and removals in two side collections,
 * which ServiceUpdate applies after its loop.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads atlases for sprites that are already displayed.</summary>
public sealed class SpriteAtlasLateBindingService : AService<SpriteAtlasLateBindingService>
{
    private const string LowDetail = ".ld";
    private const float SecondsBetweenAttempts = 0.25f;

    /// <summary>Requests by atlas that could not be served yet, retried on each tick.</summary>
    private readonly Dictionary<string, Action<SpriteAtlas?>> m_QueuedAtlasRequests = [];

    // Changes during a tick are applied at its end, as the requests are being enumerated.
    private readonly Dictionary<string, Action<SpriteAtlas?>> m_RequestsToEnqueue = [];
    private readonly List<string> m_RequestsToDequeue = [];
    private bool m_IsServiceStarted;

    /// <summary>Call once.</summary>
    public void StartService()
    {
        if (m_IsServiceStarted)
            return;
        m_IsServiceStarted = true;
        ServicesManager.Instance.StartService(this, SecondsBetweenAttempts);
    }

    public override void ServiceStarted() => Runtime.Bundles.AtlasRequested += RequestAtlas;

    public override void ServiceStopped() => Runtime.Bundles.AtlasRequested -= RequestAtlas;

    public override void ServiceUpdate()
    {
        if (!DLCController.Instance.ManifestLoader.IsLoaded)
            return;
        foreach (var (tag, callback) in m_QueuedAtlasRequests)
            RequestAtlas(tag, callback);
        // A new request is only moved into the queue here, so it is first retried one tick later.
        // One that waited for the manifest therefore needs two ticks after the manifest has
        // loaded.
        foreach (var (tag, callback) in m_RequestsToEnqueue)
            m_QueuedAtlasRequests.TryAdd(tag, callback);
        m_RequestsToEnqueue.Clear();
        m_RequestsToDequeue.ForEach(tag => m_QueuedAtlasRequests.Remove(tag));
        m_RequestsToDequeue.Clear();
    }

    /// <param name="callback">Receives the atlas, possibly more than once; null when it is unknown.</param>
    public void RequestAtlas(string tag, Action<SpriteAtlas?> callback)
    {
        if (!DLCController.Instance.ManifestLoader.IsLoaded)
        {
            EnqueueRequest(tag, callback);
            return;
        }
        // Cuts off the low-detail suffix, so "Icons.ld" and "Icons" both look up "Icons" at the
        // current quality. The queues still use the full tag as their key.
        var name = AssetInBundle.QualitySpecificAtlas(tag.Split(LowDetail)[0]);
        var bundle = SpriteAtlasLookupTable.FindBundle(name);
        if (bundle is null)
        {
            DebugUtils.LogError("Failed to load spriteAtlas with tag: " + name + " bundle_name not found.");
            // Dropped instead of retried, as a missing table entry is treated as final.
            DequeueRequest(tag);
            callback(null);
            return;
        }
        var queue = DLCController.Instance.BundleQueue;
        if (queue.IsOpened(bundle))
            LoadAtlas();
        else
        {
            // The outcome arrives in the callback; anything but Succeeded leaves the request for a
            // later tick.
            queue.QueueForOpen(bundle, 0, (_, result, _) =>
            {
                if (result == OpenResult.Succeeded)
                    LoadAtlas();
                else
                    EnqueueRequest(tag, callback);
            });
        }

        void LoadAtlas() => DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<SpriteAtlas>(
            new AssetPath(bundle, name),
            (_, atlas) =>
            {
                if (atlas == null)
                {
                    // Has no effect on a request that is already queued, which simply stays there
                    // for the next tick.
                    EnqueueRequest(tag, callback);
                    return;
                }
                // Marked for removal before the callback runs, so an exception in the callback
                // cannot keep a served request in the queue.
                DequeueRequest(tag);
                callback(atlas);
            });
    }

    /// <summary>Keeps an existing request.</summary>
    public void EnqueueRequest(string tag, Action<SpriteAtlas?> callback)
    {
        if (!m_QueuedAtlasRequests.ContainsKey(tag))
            m_RequestsToEnqueue[tag] = callback;
    }

    public void DequeueRequest(string tag)
    {
        if (m_QueuedAtlasRequests.ContainsKey(tag))
            m_RequestsToDequeue.Add(tag);
    }
}
