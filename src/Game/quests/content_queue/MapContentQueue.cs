using System.Numerics;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Queue of popups in town, which are shown one after another. They come from placements, evaluated whenever the player
/// returns, and from other code. Navigation pauses the queue.
/// </summary>
public sealed partial class MapContentQueue : SingletonBehaviour<MapContentQueue>
{
    /// <summary>Trigger types that fire in each frame in which nothing is shown.</summary>
    public static readonly PlacementTriggerType[] MapIdlePlacementTriggerTypes = [PlacementTriggerType.MapIdle];

    [Authored] internal AssetRequirementSet m_GlobalStoreAssetRequirements;
    [Authored] internal AssetRequirementSet m_CookingAssetRequirements;
    [Authored] internal AssetRequirementSet m_CookingVenueStoreAssetRequirements;
    [Authored] internal AssetRequirementSet m_DailyDripAssetRequirements;
    [Authored] internal AssetRequirementSet m_LTQuestAssetRequirements;
    [Authored] internal AssetRequirementSet m_NIPEventAssetRequirements;
    [Authored] internal AssetRequirementSet m_VVEEventAssetRequirements;
    [Authored] internal AssetRequirementSet m_SurveyModalAssetRequirements;
    [Authored] internal AssetRequirementSet m_AnnouncementModalAssetRequirements;
    [Authored] internal AssetRequirementSet m_VIPEventAssetRequirements;
    [Authored] internal AssetRequirementSet m_WeeklyDeliveryAssetRequirements;
    [Authored] internal AssetRequirementSet m_IAPModalAssetRequirements;

    /// <summary>
    /// Seconds in which nobody who has just arrived, or closed a window that opened by itself, can have aimed at anything.
    /// </summary>
    private const float Arrival = 0.5f;

    /// <summary>
    /// Seconds in which news may open, if it has loaded and the mouse rests. Later, the player has seen the town and is
    /// about to click something. The news then waits for the next return.
    /// </summary>
    private const float LongestArrival = 1;

    /// <summary>
    /// Seconds without a move of the mouse before a window may open by itself, unless it has not moved since the arrival.
    /// </summary>
    private const float LongestReach = 2;

    /// <summary>Seconds after a tap in which the window that it opens should have appeared.</summary>
    private const float LongestAnswer = 1.2f;

    /// <summary>The same if the server has to be asked first.</summary>
    private const float LongestCall = 5;

    /// <summary>Seconds in which something else can begin that the player's last click has asked for.</summary>
    private const float ShortestView = 0.3f;

    private readonly Dictionary<MapQueuePauseSource, int> m_PauseCounts = [];
    private readonly StringBuilder m_DebugStatusStringBuilder = new(512);

    private bool m_DidTriggerEnterMapContentPlacements;

    /// <summary>
    /// The player has clicked something in town, another window has opened since, or a lesson has led the player elsewhere.
    /// </summary>
    private bool m_HasMovedOn;

    private bool m_IsTownCovered;

    /// <summary>Whether the player has clicked something since the town was last uncovered.</summary>
    private bool m_HasClickedTown;

    /// <summary>The same for a button, which is about to open something.</summary>
    private bool m_HasClickedButton;
    private float m_SecondsInTown;

    private Vector2 m_PointerPosition;
    private float m_SecondsSincePointer = LongestReach - Arrival, m_SecondsSinceTap = LongestCall, m_SecondsHere;
    private string m_DebugStatusString = "";
    private bool m_DebugStatusStringDirty = true;

    public SoloContentQueue Queue => field ??= new SoloContentQueue(News);

    public bool IsPaused => m_PauseCounts.Count > 0;

    /// <summary>Contains only active pauses.</summary>
    public IReadOnlyDictionary<MapQueuePauseSource, int> PauseCounts => m_PauseCounts;

    /// <summary>Shows developers the current popup and the active pauses.</summary>
    public string DebugStatusString
    {
        get
        {
            if (m_DebugStatusStringDirty)
                m_DebugStatusString = DescribeStatus();
            m_DebugStatusStringDirty = false;
            return m_DebugStatusString;
        }
    }

    /// <summary>
    /// True while the player is about to tap something in town, or waits for what a tap has opened. A window that opened
    /// now would take the tap.
    /// </summary>
    public static bool IsPlayerReaching => InstanceExists && Instance!.IsReaching;

    /// <summary>
    /// Whether the player has clicked a button since the town was last uncovered, also while Nell cheers there.
    /// </summary>
    public static bool HasClickedButton => InstanceExists && Instance!.m_HasClickedButton;

    /// <summary>Called when a click on something in town is about to open a window, as one on a button does.</summary>
    public static void RememberButtonClick()
    {
        if (InstanceExists)
            Instance!.m_HasClickedButton = true;
    }

    private static Dictionary<int, Placement>.ValueCollection? Placements =>
        StaticConfigController.Instance.Config?.contentPlacements.Values;

    private bool IsReaching => m_SecondsHere >= Arrival
        && (m_SecondsSincePointer < LongestReach || m_SecondsSinceTap < LongestAnswer
            || m_SecondsSinceTap < LongestCall && HttpUtils.AreRequestsActiveOrPending());

    public void Pause(MapQueuePauseSource source)
    {
        m_PauseCounts[source] = m_PauseCounts.GetValueOrDefault(source) + 1;
        m_DebugStatusStringDirty = true;
    }

    public void Unpause(MapQueuePauseSource source)
    {
        if (!m_PauseCounts.Remove(source, out var count))
        {
            DebugUtils.LogError(
                $"MapContentQueue pause source '{source}' is unpausing more times than it is pausing! "
                + "There is probably a problem in the pause/unpause logic somewhere.");
            return;
        }
        if (count > 1)
            m_PauseCounts[source] = count - 1;
        m_DebugStatusStringDirty = true;
    }

    protected override void Created()
    {
        base.Created();
        m_PointerPosition = Runtime.Input.Pointer.Position;
        if (SessionManager.Instance.SessionData is not { didTriggerEnterMapContentPlacements: true })
        {
            News.Renew(isStart: true);
            // Who has just started the game came to play.
            News.RefuseOffers();
        }
        // What is bought on offer now could cost the player the restaurant.
        if (VenueOpenClosedSelector.IsNewsDue)
            News.RefuseOffers();
        Queue.AddContentGenerator(new MapQGenerator_AutoShowPriorityOffer(Queue, m_GlobalStoreAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_LTQuestIntroModal(Queue, m_LTQuestAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_SwrveModals(Queue));
        Queue.AddContentGenerator(new MapQGenerator_SystemModal(
            Queue, m_SurveyModalAssetRequirements, m_AnnouncementModalAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_TotemModal(Queue));
        Queue.AddContentGenerator(new MapQGenerator_SecretMenuExpiredModal(Queue));
        Queue.AddContentGenerator(new MapQGenerator_SecretMenuPreviewModal(Queue));
        Queue.AddContentGenerator(new MapQGenerator_VIPIntroModal(Queue, m_VIPEventAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_NIPIntroOutroModal(Queue, m_NIPEventAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_VVEModals(Queue, m_VVEEventAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_IAPModal(m_IAPModalAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_WeeklyDeliveryModal(Queue, m_WeeklyDeliveryAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_DailyDripModal(Queue, m_DailyDripAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_PackAndSaveStartModal(Queue));
        Queue.AddContentGenerator(new MapQGenerator_CookEventIntroModal(
            Queue, m_CookingAssetRequirements, m_CookingVenueStoreAssetRequirements));
        Queue.AddContentGenerator(new MapQGenerator_LTEventLeaderboardClaimModal());
        Queue.AddContentGenerator(new MapQGenerator_ShowClaimableVovadazDig(Queue));
        Queue.AddContentGenerator(new MapQGenerator_BriskoDelightModal(Queue));
        Queue.AddContentGenerator(new MapQGenerator_BriskoDelightScreen(Queue));
        Queue.AddContentGenerator(new MapQGenerator_AmazonMomentsRedeemReminder(Queue));
        Queue.AddContentGenerator(new MapQGenerator_FriendInviteeScreen(Queue));
        Queue.AddContentGenerator(new MapQGenerator_InviteeNameEntryModal(Queue));
        Queue.AddContentGenerator(new MapQGenerator_ContactibilityEmailModal(Queue));
    }

    protected override void Frame()
    {
        FollowPointer();
        if (!m_DidTriggerEnterMapContentPlacements && CanTrigger()
            && HttpUtils.GetMarrowickApiHttpClient() is not { IsRequestInFlight: true })
            TriggerEnterMapPlacements();
        var (wasActive, type) = (Queue.HasActiveContent(), GetActiveType());
        Queue.Tick(canShowNewContent: !IsPaused);
        if (GetActiveType() != type)
            m_DebugStatusStringDirty = true;
        if (m_DidTriggerEnterMapContentPlacements && CanTrigger() && !wasActive && !Queue.HasActiveContent())
            Queue.TriggerPlacements(MapIdlePlacementTriggerTypes, Placements);

        static bool CanTrigger() => !SceneManager.Instance.IsTransitioning;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Queue.RemoveAllContentGenerators();
        Queue.SkipAllUpcomingContent();
        // Only a shift brings them back. After a visit to the closet or the wheels, a window would look like the answer to
        // the click that has ended it.
        News.Use();
        News.RefuseOffers();
    }

    private void FollowPointer()
    {
        var (input, frame) = (Runtime.Input, Runtime.Clock.UnscaledFrameTime);
        var wasCovered = m_IsTownCovered;
        m_IsTownCovered = SceneManager.Instance.GetNumScenes() > 1;
        m_HasMovedOn |= m_IsTownCovered && !wasCovered && !Queue.HasActiveContent();
        m_HasMovedOn |= !m_IsTownCovered && !Queue.HasActiveContent() && !SceneManager.Instance.IsTransitioning
            && !SceneManager.Instance.StoryInProgress
            && input.Touches is [{ Phase: TouchPhase.Began }, ..];
        // Right after a reward, an offer would look like a part of it.
        if (m_IsTownCovered && !Queue.HasActiveContent())
            News.RefuseOffers();
        // Who closes a window is about to tap something else.
        m_SecondsSinceTap = input.Touches.Length > 0 || m_IsTownCovered
            ? 0
            : m_SecondsSinceTap + frame;
        m_SecondsSincePointer = input.Pointer.Position != m_PointerPosition ? 0 : m_SecondsSincePointer + frame;
        m_PointerPosition = input.Pointer.Position;
        if (Queue.HasActiveContent())
            m_SecondsHere = 0;
        else if (!SceneManager.Instance.IsTransitioning)
            m_SecondsHere += frame;
        m_HasMovedOn |= GetActiveType() == ContentType.EnterMapTutorial;
        FollowTown(frame);
        News.IsArrival = m_SecondsHere < LongestArrival && !m_HasMovedOn;
    }

    private void FollowTown(float frame)
    {
        var scenes = SceneManager.Instance;
        var isHidden = m_IsTownCovered || scenes.IsTransitioning || scenes.StoryInProgress || IsPaused
            || !SceneTransitionUI.IsComplete || LevelOutroController.Instance.WillPlayOn;
        // Its buttons also work while Nell cheers.
        var isUsable = !isHidden
            && (!Queue.HasActiveContent() || Queue.HasActiveContentOfType(ContentType.QuestCutscene));
        if (!isUsable)
            (m_HasClickedTown, m_HasClickedButton) = (false, false);
        m_SecondsInTown = isUsable && !Queue.HasActiveContent() ? m_SecondsInTown + frame : 0;
        if (isUsable && Runtime.Input.Touches is [{ Phase: TouchPhase.Began, Position: var place }, ..])
        {
            m_HasClickedTown = true;
            var target = Runtime.Pointers.FindAt(place)?.Target;
            m_HasClickedButton |= target != null && target.FindAbove<Button>() != null;
        }
        News.IsTownFree = m_SecondsInTown > ShortestView && !m_HasClickedTown;
    }

    private ContentType GetActiveType() => Queue.ActiveContent.content?.Type ?? ContentType.Unknown;

    private void TriggerEnterMapPlacements()
    {
        if (SessionManager.Instance.SessionData is not { } session)
            return;
        Queue.TriggerPlacements(
            [
                PlacementTriggerType.EnterMap,
                session.didTriggerEnterMapContentPlacements
                    ? PlacementTriggerType.ReEnterMap
                    : PlacementTriggerType.EnterMapFromLogin,
            ],
            Placements);
        MapQContent_ClipOffer.Enqueue(Queue);
        m_DidTriggerEnterMapContentPlacements = session.didTriggerEnterMapContentPlacements = true;
    }

    private string DescribeStatus()
    {
        var text = m_DebugStatusStringBuilder.Clear().Append("MapQ: ");
        text.Append(Queue.ActiveContent.content?.Type.ToString() ?? "-");
        if (IsPaused)
            text.Append("\nPausers: ");
        foreach (var (source, count) in m_PauseCounts)
            text.Append($" {source}:{count}");
        return text.ToString();
    }
}
