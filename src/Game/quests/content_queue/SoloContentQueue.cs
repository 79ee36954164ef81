/*
 * Collects popups from direct calls and from generators that turn triggered placements into
 * content, then shows them one after another as Tick is called. Tick updates the content, frees
 * the slot of a finished popup and, if allowed, has the waiting list searched from the front. The
 * search drops popups that are over, passes those that are postponed, held up or not ready, and
 * takes the first that remains. Limits and the allowance are charged only when Consume returns
 * true.
 */
namespace Marrowick.Game;

/// <summary>
/// Queue that shows one popup at a time. Popups that are not ready are overtaken, and one that throws only loses its
/// turn.
/// </summary>
/// <param name="m_Allowance">Null for any number of windows.</param>
public sealed partial class SoloContentQueue(NewsAllowance? m_Allowance = null)
{
    private readonly List<IContentGenerator> m_ContentGenerators = [];
    private readonly List<QueuedContent> m_UpcomingContent = new(32);

    // Reused buffer, empty between calls.
    private readonly List<Placement> m_PlacementsToTrigger = new(128);
    private readonly List<IContent> m_TempGeneratedContent = new(16);

    /// <summary>
    /// Stays set from just before Consume until a Tick finds the content inactive. The default
    /// value marks a free slot.
    /// </summary>
    private QueuedContent m_ActiveContent;

    /// <summary>Invalid when nothing is shown.</summary>
    public QueuedContent ActiveContent => m_ActiveContent;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public void AddContentGenerator(IContentGenerator? generator)
    {
        if (generator is null)
            return;
        // Added before activation, so a generator that throws there stays registered and is still
        // asked for content.
        m_ContentGenerators.Add(generator);
        Guard(generator.OnActivate, $"ContentQueue: uncaught exception activating content generator '{generator}'!");
    }

    /// <summary>Includes generators that are added during the call.</summary>
    public void RemoveAllContentGenerators()
    {
        while (m_ContentGenerators.Count > 0)
        {
            // Works on a copy, since OnDeactivate may add generators, and changing a list during
            // its foreach throws.
            IContentGenerator[] removed = [.. m_ContentGenerators];
            m_ContentGenerators.Clear();
            foreach (var generator in removed)
            {
                Guard(
                    generator.OnDeactivate,
                    $"ContentQueue: uncaught exception deactivating content generator '{generator}'!");
            }
        }
    }

    /// <param name="limits">Limits that count the popup when it is shown.</param>
    public void Enqueue(
        IContent? content, bool addToFront, PlacementLimit?[]? limits = null, Placement? sourcePlacement = null)
    {
        // Limits are not checked here but when the next popup is sought. Adding A and then B to
        // the front leaves B before A.
        if (content is not null)
            m_UpcomingContent.Insert(addToFront ? 0 : m_UpcomingContent.Count, new(content, limits, sourcePlacement));
    }

    public void SkipAllUpcomingContent()
    {
        // Runs from the back and removes each entry before its Skip, so content added by a
        // callback is skipped too. The active popup is left alone.
        while (m_UpcomingContent.Count > 0)
        {
            var last = m_UpcomingContent[^1].content;
            m_UpcomingContent.RemoveAt(m_UpcomingContent.Count - 1);
            Skip(last);
        }
    }

    public void Tick(bool canShowNewContent)
    {
        Tick(m_ActiveContent.content, isUpcoming: false);
        // Indexed, because a Tick may enqueue content, which would make a foreach throw.
        for (var i = 0; i < m_UpcomingContent.Count; i++)
            Tick(m_UpcomingContent[i].content, isUpcoming: true);
        // Checked after ticking, so a popup that ends in its own Tick makes room for the next one
        // in the same call.
        if (m_ActiveContent.IsValid && !IsStillActive(m_ActiveContent.content!))
            m_ActiveContent = default;
        if (canShowNewContent && !m_ActiveContent.IsValid)
            ConsumeNext();
    }

    /// <summary>Generates the content of all triggered placements, by descending priority.</summary>
    public void TriggerPlacements(PlacementTriggerType[]? triggerTypes, IEnumerable<Placement>? placements)
    {
        if (triggerTypes is not { Length: > 0 } || placements is null)
            return;
        var now = Now;
        foreach (var placement in placements)
        {
            if (placement?.HasAnyTriggerType(triggerTypes) == true && PlacementUtils.CanTriggerPlacement(placement, now))
                m_PlacementsToTrigger.Add(placement);
        }
        // Lower numbers come first: priorities 5, 1, 3 are queued as 1, 3, 5. Ids break ties,
        // because this sort does not keep the order of equal items.
        m_PlacementsToTrigger.Sort(static (a, b) =>
            a.priority != b.priority ? a.priority.CompareTo(b.priority) : a.id.CompareTo(b.id));
        foreach (var placement in m_PlacementsToTrigger)
        {
            // Checked here rather than while collecting, because each pass may queue content: a
            // placement listed twice is generated only once if its first pass produced something.
            if (!HasActiveOrUpcomingContentWithPlacementId(placement.id))
                GenerateFor(placement, now);
        }
        m_PlacementsToTrigger.Clear();
    }

    /// <summary>
    /// Keeps one failing callback from ending the loop that calls it, so the remaining generators
    /// or popups still get theirs.
    /// </summary>
    private static void Guard(Action call, string message)
    {
        try
        {
            call();
        }
        catch (Exception exception)
        {
            Report(message, exception);
        }
    }

    private static void Report(string message, Exception exception) =>
        DebugUtils.LogError(message, forwardedException: exception);

    private static void Skip(IContent? content)
    {
        if (content is not null)
            Guard(content.Skip, Describe("skipping", content));
    }

    private static void Tick(IContent? content, bool isUpcoming)
    {
        if (content is null)
            return;
        try
        {
            content.Tick(isUpcoming);
        }
        catch (Exception exception)
        {
            Report(Describe($"ticking {(isUpcoming ? "upcoming" : "active")}", content), exception);
        }
    }

    /// <summary>Content whose check throws counts as finished.</summary>
    private static bool IsStillActive(IContent content)
    {
        try
        {
            return content.IsActive();
        }
        catch (Exception exception)
        {
            Report(Describe("asking for the end of", content), exception);
            // Returning true instead would leave the slot taken for as long as the check keeps
            // throwing.
            return false;
        }
    }

    private static string Describe(string what, IContent content) =>
        $"ContentQueue: uncaught exception while {what} content '{content}' of type '{content.Type}'!";

    private void GenerateFor(Placement placement, DateTime now)
    {
        for (var i = 0; i < m_ContentGenerators.Count; i++)
        {
            var generator = m_ContentGenerators[i];
            try
            {
                generator.Generate(placement, now, m_TempGeneratedContent);
            }
            catch (Exception exception)
            {
                Report(
                    $"ContentQueue: uncaught exception while generating content for placement id '{placement.id}' of "
                    + $"type '{placement.type}' with generator '{generator}'!",
                    exception);
            }
            // Also runs after an exception, so content added before the throw is still queued.
            foreach (var content in m_TempGeneratedContent)
                Enqueue(content, addToFront: false, placement.limits, placement);
            m_TempGeneratedContent.Clear();
        }
    }

    private void ConsumeNext()
    {
        var now = Now;
        // Goes on until a popup accepts its turn or none is ready. With A before B, both ready,
        // and A returning false from Consume, A is gone without a Skip or a counted limit, and B
        // is tried in the same call.
        while (DequeueReady(now) is { IsValid: true } next)
        {
            // Set first, because the content may query the current popup.
            m_ActiveContent = next;
            try
            {
                if (next.content!.Consume())
                {
                    if (next.content.IsNews)
                        m_Allowance?.Use();
                    PlacementUtils.UpdatePlacementLimits(next.limits, now);
                    return;
                }
            }
            catch (Exception exception)
            {
                Report(Describe("consuming", next.content!), exception);
            }
            m_ActiveContent = default;
        }
    }

    /// <summary>Removes the first popup that is ready, and all that have expired.</summary>
    private QueuedContent DequeueReady(DateTime now)
    {
        // Removing an entry moves the next one to the same index, so i grows only when an entry
        // stays. For expired, blocked, ready: the first is removed, the second stays at 0, and the
        // third is taken from 1.
        for (var i = 0; i < m_UpcomingContent.Count;)
        {
            var next = m_UpcomingContent[i];
            if (IsOver(next, now))
            {
                m_UpcomingContent.RemoveAt(i);
                Skip(next.content);
            }
            else if (!IsPostponed(next) && !IsHeldUp(i) && IsReady(next.content!))
            {
                m_UpcomingContent.RemoveAt(i);
                return next;
            }
            else
            {
                i++;
            }
        }
        return default;
    }

    /// <summary>Returns whether an earlier popup is loading, after which this one could no longer be shown.</summary>
    private bool IsHeldUp(int index)
    {
        // The caller rules out an invalid entry with IsOver first, so its content is not null
        // here. A loading popup with limit A holds up a later one with limits A and B, as showing
        // that one first would count A.
        var limits = m_UpcomingContent[index].limits ?? [];
        var isNews = m_UpcomingContent[index].content!.IsNews;
        for (var i = 0; i < index; i++)
        {
            if (m_UpcomingContent[i] is { content: { IsLoading: true } earlier, limits: var taken }
                && (isNews && earlier.IsNews && m_Allowance is not null
                    || taken is not null && Array.Exists(limits, limit => limit is not null && taken.Contains(limit))))
                return true;
        }
        return false;
    }

    /// <summary>
    /// A postponed popup from a placement is dropped, whereas one from other code stays queued and
    /// only goes when its limits are exceeded. For the first kind, CanTriggerPlacement checks the
    /// limits along with the date range.
    /// </summary>
    private bool IsOver(QueuedContent queued, DateTime now) =>
        !queued.IsValid
        || (queued.sourcePlacement is null
            ? PlacementUtils.ArePlacementLimitsExceeded(queued.limits, now)
            : IsPostponed(queued) || !PlacementUtils.CanTriggerPlacement(queued.sourcePlacement, now));

    /// <summary>
    /// Returns whether too many windows would open, or too late. Placements request theirs again at the next return.
    /// </summary>
    private bool IsPostponed(QueuedContent queued) =>
        queued.content is { IsNews: true } && m_Allowance is { IsUsed: true }
        || queued.content is { IsOffer: true } && m_Allowance is { IncludesOffers: false }
        || (queued.sourcePlacement is not null || queued.content is { IsOffer: true })
            // The player expects all others.
            && queued.content is not AMapQContentScreen { IsNews: false }
            && m_Allowance is { IsArrival: false };

    /// <summary>Content whose check throws counts as ready.</summary>
    private static bool IsReady(IContent content)
    {
        try
        {
            return content.CanConsume();
        }
        catch (Exception exception)
        {
            DebugUtils.LogError(
                $"ContentQueue: uncaught exception while checking whether content '{content}' of type '{content.Type}' "
                + "is blocked!",
                forwardedException: exception);
            // As ready, the popup gets one try at Consume and leaves the list either way. As not
            // ready, it would stay and could throw again at each search.
            return true;
        }
    }

    /// <summary>Waiting or current popup with its origin.</summary>
    /// <param name="sourcePlacement">Null for content added by other code.</param>
    public readonly record struct QueuedContent(
        IContent? content, PlacementLimit?[]? limits, Placement? sourcePlacement)
    {
        public bool IsValid => content is not null;

        /// <summary>
        /// Content without a placement compares null with the id, which is false for any number.
        /// </summary>
        public bool IsValidWithPlacementId(int placementId) => IsValid && sourcePlacement?.id == placementId;
    }
}
