/*
 * Queues the asset bundles that hold chapter icons, so that they are open before quests need them.
 * Preload runs shortly after the start, and again when chapter progress, a completed chapter or a
 * new event instance may have changed which chapters matter. It collects candidates through Add,
 * which filters them, and then hands them to the bundle queue with their priority.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the bundles for quests of the current and next chapter in advance.</summary>
public sealed class QuestAssetBundlePreloader : Component
{
    /// <summary>
    /// Refilled by each Preload; Add searches it to keep a bundle from being listed twice.
    /// </summary>
    private readonly List<PreloadBundle> m_Bundles = [];

    protected override void Started()
    {
        QuestManager.Instance.OnChapterProgressUpdated += OnProgress;
        QuestManager.Instance.OnChapterComplete += OnComplete;
        LTEventManager.Instance.OnEventInstancesAdded += OnEventsAdded;
        DelayedCallbackExecutor.Instance.Add(Preload, 0.1f);
    }

    protected override void Destroyed()
    {
        // Uses InstanceOrNull because the managers may already be gone when this component is
        // destroyed.
        if (QuestManager.InstanceOrNull is { } quests)
        {
            quests.OnChapterProgressUpdated -= OnProgress;
            quests.OnChapterComplete -= OnComplete;
        }
        if (LTEventManager.InstanceOrNull is { } events)
            events.OnEventInstancesAdded -= OnEventsAdded;
    }

    private void OnProgress(ChapterPath chapter, int completed, int total) => Preload();

    private void OnComplete(ChapterPath chapter) => Preload();

    private void OnEventsAdded(IReadOnlyList<LTEventInstance> instances) => Preload();

    private void Preload()
    {
        // Destroyed does not cancel the delayed call from Started, so that call can arrive after
        // the component is gone.
        if (this == null)
            return;
        // The current chapter goes first because Add ignores a bundle already listed: one shared
        // with the next chapter stays urgent.
        m_Bundles.Clear();
        var current = QuestManager.Instance.CurrentChapter;
        Add(current, isHighPriority: true);
        IEnumerable<Venue> venues = StaticConfigController.Instance.Config?.venues.Values.ToArray() ?? [];
        // Takes the smallest story path above the current one, across all venues, so the next
        // chapter may lie in another venue. When none follows, the result is the default path,
        // which Add tests with IsDefined.
        var next = venues
            .SelectMany(static venue => venue.chapters.Values)
            .Where(VenueProgressUtils.StoryChaptersOnlyFilter)
            .Select(static chapter => chapter.Path)
            .Where(path => path.CompareTo(current) > 0)
            .Order()
            .FirstOrDefault();
        Add(next, isHighPriority: false);
        foreach (var instance in LTEventManager.Instance.EventInstances)
            Add(instance.chapterPath, isHighPriority: true);
        foreach (var (bundle, isHighPriority) in m_Bundles)
            DLCController.Instance.BundleQueue.QueueForOpen(
                bundle, isHighPriority ? BundleQueue.kLoadPriorityUrgent : BundleQueue.kLoadPriorityBackground);
    }

    private void Add(ChapterPath path, bool isHighPriority)
    {
        if (!path.IsDefined || StaticConfigController.Instance.GetChapterByPath(path) is not { } chapter)
            return;
        if (chapter.icon is not { bundle: { Length: > 0 } bundle })
        {
            DebugUtils.LogError(
                $"No icon for chapter '{path.venueId}.{path.chapterId}', or asset bundle for icon is defined! Because of "
                + "this I'm unable to tell what asset bundle to preload for quests for this chapter.",
                maxRepetitions: 1);
            return;
        }
        var queue = DLCController.Instance.BundleQueue;
        // Bundles already open or queued are skipped, so repeated runs only queue what is missing
        // and leave the priority of a waiting bundle as it is.
        if (!queue.IsOpened(bundle) && !queue.IsBundleQueuedForOpen(bundle)
            && !m_Bundles.Exists(known => known.bundle == bundle))
            m_Bundles.Add(new PreloadBundle(bundle, isHighPriority));
    }

    private readonly record struct PreloadBundle(string bundle, bool isHighPriority);
}
