using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Rewards pinned to the edge, and temporary locks of the scroll position.</remarks>
public sealed partial class SecretMenuScroller
{
    private const string IntroLesson = "kSecretMenuIntro";

    [Authored] internal SceneObject m_FreeChaseItemParent;
    [Authored] internal SceneObject m_PaidChaseItemParent;

    /// <summary>Button on the path that buys the missing currency.</summary>
    [Authored] internal CanvasGroup m_PriceOfRest;

    /// <summary>
    /// Whether there is something to collect first, so that the next reward neither shines nor is offered for sale.
    /// </summary>
    internal bool HidesPrice { get; set; }

    /// <summary>Shown until the end of the rows is visible.</summary>
    [Authored] internal SceneObject m_MoreButton;

    /// <summary>By threshold.</summary>
    private readonly Dictionary<int, SecretMenuScrollerSlot> m_FreeChaseSlots = [];

    private readonly Dictionary<int, SecretMenuScrollerSlot> m_PaidChaseSlots = [];

    // Distance in the view over which slots fade out near a pinned one.
    private const float FadeLength = 60;

    // Scrolling by a button stops that close to the end.
    private const float Slack = 6;

    // From a pinned slot to the next one on its left that is fully visible.
    private const float LeastDistance = 184;
    private float m_FadeThresholdMin;
    private float m_ChaseItemMaxThreshold;
    private bool m_WaitsForLesson;

    /// <summary>Scrolls to the pinned reward.</summary>
    public void ChaseItemLockButtonPressed(SecretMenuScrollerSlot chaseSlot)
    {
        var row = chaseSlot.IsPaidMeterSlot ? m_PaidMeterSlots : m_FreeMeterSlots;
        if (!m_AutoScrollStarted && chaseSlot.GetMeterNode() is { } node
            && row.TryGetValue(node.baseThreshold, out var slot))
            ScrollToSlot(slot);
    }

    /// <summary>Whether the slot is fully visible, beside what is pinned.</summary>
    public bool IsInView(SecretMenuScrollerSlot slot)
    {
        var isPinned = m_FreeChaseSlots.Values.Concat(m_PaidChaseSlots.Values).Any(static pin => pin.IsSlotActive);
        var x = PlaceOf(slot);
        return x >= Pitch / 2 && x <= (isPinned ? m_FadeThresholdMin : m_ChaseItemMaxThreshold);
    }

    public void OnMorePressed() => m_ScrollToDest =
        m_ScrollRect.Position.X + 2 * Pitch / Math.Max(m_ContentTransform.Size.X - ViewWidth, 1);

    /// <summary>
    /// Pins rewards exactly where their column is after scrolling to the end, so that the two never differ.
    /// </summary>
    private void InitializePins()
    {
        var last = ViewWidth - LastSlot;
        (m_FadeThresholdMin, m_ChaseItemMaxThreshold) = (last - LeastDistance, last + Slack);
    }

    private void ClearPins()
    {
        m_FreeChaseSlots.Clear();
        m_PaidChaseSlots.Clear();
        foreach (var parent in new[] { m_FreeChaseItemParent, m_PaidChaseItemParent })
        {
            foreach (var child in parent.Children.ToArray())
                child.DestroyNow();
        }
    }

    private void CreateChaseSlots()
    {
        var count = 0;
        Create(m_PaidMeterSlots, m_PaidChaseSlots, m_PaidChaseItemParent, isPaidRow: true);
        Create(m_FreeMeterSlots, m_FreeChaseSlots, m_FreeChaseItemParent, isPaidRow: false);

        void Create(
            Dictionary<int, SecretMenuScrollerSlot> row, Dictionary<int, SecretMenuScrollerSlot> chased,
            SceneObject parent, bool isPaidRow)
        {
            foreach (var placed in row.Values)
            {
                if (placed.GetMeterNode() is not { isChaseItem: true } node)
                    continue;
                var slot = CreateSlot(
                    node, placed.IsGrandPrizeSlot, isPaidRow, placed.GetBaseMilestoneNumber() - 1, parent);
                if (slot == null)
                    continue;
                slot.RenameNode($"SecretMenu:{(isPaidRow ? "Paid" : "Free")}:ChaseItem{++count}");
                slot.SetLockButtonPressedCallback(ChaseItemLockButtonPressed);
                slot.SceneObject.Transform.LocalPosition = Vector3.Zero;
                chased[node.baseThreshold] = slot;
            }
        }
    }

    private void ShowPins()
    {
        var left = m_ContentTransform.LocalPosition.X;
        var isCovered = false;
        // A column is pinned as a whole or not at all: its price is above one row and below the other.
        var open = m_FreeMeterSlots.Values.Concat(m_PaidMeterSlots.Values)
            .Where(static slot => slot.GetMeterNode() is { } node && (node.IsClaimed() || node.IsReadyToClaim(Balance)))
            .Select(static slot => slot.GetMeterNode()!.baseThreshold).ToHashSet();
        Show(m_FreeMeterSlots, m_FreeChaseSlots);
        Show(m_PaidMeterSlots, m_PaidChaseSlots);
        var button = (CanvasTransform)m_PriceOfRest.Transform;
        var price = left + button.LocalPosition.X;
        // The one before the first reward is hidden where it would be cut off.
        m_PriceOfRest.Alpha = HidesPrice || price < button.Size.X / 2 ? 0 : isCovered ? AlphaAt(price) : 1;
        m_PriceOfRest.IsInteractable = m_PriceOfRest.Alpha > 0;
        m_MoreButton.IsActive = m_ScrollRect.Position.X < 0.99f;
        foreach (var slot in m_NextSlots)
            GameObjectUtils.LazySetActive(slot.m_NextLight, !HidesPrice);

        void Show(Dictionary<int, SecretMenuScrollerSlot> row, Dictionary<int, SecretMenuScrollerSlot> chased)
        {
            // A pinned reward covers a column, so it is no help while only its own is beyond the edge.
            var pinned = row.Values.FirstOrDefault(slot =>
                slot.GetMeterNode() is { isChaseItem: true } node && !open.Contains(node.baseThreshold)
                && PlaceOf(slot) > m_ChaseItemMaxThreshold + Pitch);
            foreach (var (threshold, slot) in chased)
                slot.SetSlotActive(pinned != null && pinned.GetMeterNode()!.baseThreshold == threshold);
            foreach (var slot in row.Values)
                slot.SetAlpha(pinned == null ? 1 : AlphaAt(PlaceOf(slot)));
            isCovered |= pinned != null;
        }

        float AlphaAt(float x) => Math.Clamp(1 - (x - m_FadeThresholdMin) / FadeLength, 0, 1);
    }

    /// <summary>Position in the view.</summary>
    private float PlaceOf(SecretMenuScrollerSlot slot) =>
        m_ContentTransform.LocalPosition.X + slot.SceneObject.Transform.LocalPosition.X;

    /// <summary>Stops scrolling while a tutorial points at something in the rows.</summary>
    private void HoldForLesson()
    {
        if (TutorialManager.Instance.ActiveTutorial?.Data.tutorialConfig.tutorialName != IntroLesson || m_WaitsForLesson)
            return;
        m_WaitsForLesson = true;
        m_ScrollRect.MovesHorizontally = false;
        GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnLessonOver);
        GameEventManager.AddObserver<OnTutorialSkippedEvent>(OnLessonOver);
    }

    private void OnLessonOver(GameEvent gameEvent)
    {
        m_ScrollRect.MovesHorizontally = true;
        StopWaitingForLesson();
    }

    private void StopWaitingForLesson()
    {
        m_WaitsForLesson = false;
        GameEventManager.RemoveObserver<OnTutorialFinishedEvent>(OnLessonOver);
        GameEventManager.RemoveObserver<OnTutorialSkippedEvent>(OnLessonOver);
    }
}
