/*
 * Builds the two rows of reward slots inside a scroll view and steers its scroll position.
 * InitializeVariables has to run before Populate, because the fade limit it computes from the view
 * width decides where the rows open. Populate clears the old slots, fills the upper row and then
 * the lower one, which looks up its columns in the positions the upper row recorded, and finally
 * adds the pinned copies and progress bars. From then on Frame refreshes the pins and moves the
 * view a step towards m_ScrollToDest, the target that Populate, ScrollToSlot and the buttons
 * share.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Rewards of an episode in two rows: the upper one for owners of a pass, the lower one for everybody. The best rewards
/// are pinned to the right edge while they are beyond it.
/// </summary>
public sealed partial class SecretMenuScroller : Component
{
    /// <summary>
    /// Columns are 200 * 1.1 = 220 apart. The progress bars receive both factors too, so a change
    /// here moves slots and bars together.
    /// </summary>
    private const float kSlotWidth = 200;
    private const float kSlotWidthMultiplier = 1.1f;
    private const float kLeftPadding = 80;
    private const float kRightPadding = 80;
    /// <summary>
    /// Added to the height of the upper row, which puts the lower one 283 beneath it.
    /// </summary>
    private const float kFreeSlotYOffset = -283;

    // From the edges of the content to the first and the last column.
    private const float FirstSlot = kLeftPadding + 50;
    /// <summary>
    /// With FirstSlot = 130 and LastSlot = 98, three columns make the content 130 + 2 * 220 + 98 =
    /// 668 wide.
    /// </summary>
    private const float LastSlot = kRightPadding + 18;

    [Authored] internal SceneObject m_SlotPrefab;
    [Authored] internal SceneObject m_SlotPrefab_Tall;
    [Authored] internal SceneObject m_SlotPrefab_PaidPassive;
    [Authored] internal SceneObject m_SlotPrefab_PaidRepeating;
    [Authored] internal SceneObject m_smp_SlotPrefab;
    [Authored] internal SceneObject m_smp_SlotPrefab_Tall;
    [Authored] internal SceneObject m_ScrollViewContent;
    [Authored] internal CanvasTransform m_ContentTransform;
    [Authored] internal ScrollView m_ScrollRect;
    [Authored] internal SceneObject m_MainProgressBarRoot;
    [Authored] internal SceneObject m_RepeatibleProgressBarRoot;
    /// <summary>
    /// Share of the remaining way covered in each frame. With 0.3, a way from 0 to 1 passes 0.3,
    /// 0.51 and 0.657.
    /// </summary>
    [Authored] internal float m_ScrollToFactor = 0.3f;

    /// <summary>By threshold, in row order.</summary>
    private readonly Dictionary<int, SecretMenuScrollerSlot> m_FreeMeterSlots = [];

    private readonly Dictionary<int, SecretMenuScrollerSlot> m_PaidMeterSlots = [];
    /// <summary>
    /// Horizontal position by threshold, written while the upper row is filled and read by the
    /// lower row, so that equal thresholds share a column.
    /// </summary>
    private readonly Dictionary<int, float> m_SlotPositions = [];

    /// <summary>Rewards that the player reaches next.</summary>
    private readonly List<SecretMenuScrollerSlot> m_NextSlots = [];
    /// <summary>
    /// Scroll target as a share of the hidden width. Zero or less means that there is none; more
    /// than 1 is cut to 1 in Frame.
    /// </summary>
    private float m_ScrollToDest = -1;
    /// <summary>
    /// Set by Populate before anything is counted, since it decides whether the upper row shows its
    /// repeatable reward.
    /// </summary>
    private bool m_IsPaidMeterUnlocked;
    /// <summary>
    /// While set, Frame leaves the scroll position alone but keeps the target, and pressing a
    /// pinned reward does nothing.
    /// </summary>
    private bool m_AutoScrollStarted;

    /// <summary>Number of rewards on their way to the counters.</summary>
    internal int FlyingRewards { get; set; }

    private static float Pitch => kSlotWidth * kSlotWidthMultiplier;

    private static int Balance => EpisodeUtils.GetActiveEpisodeOwnedCurrency();

    private float ViewWidth => m_ScrollRect.Viewport!.Size.X;

    /// <summary>Merges the rewards of both passes into the upper row.</summary>
    public static EpisodeCurrencyMeterNode[] MergeNodes(
        IEnumerable<EpisodeCurrencyMeterNode> paidNodes, IEnumerable<EpisodeCurrencyMeterNode> smpNodes) =>
        [.. paidNodes.Concat(smpNodes).OrderBy(static node => node.baseThreshold)];

    /// <summary>Called once the view has its size.</summary>
    public void InitializeVariables()
    {
        // Needs the final view width, as the limits for pinning and fading are derived from it.
        InitializePins();
        // Position 0 also makes the next Populate count as an opening, which jumps to its start
        // instead of gliding there.
        SetScrollPosition(0);
    }

    public void Populate(
        EpisodeCurrencyMeterNode[] freeNodes, EpisodeCurrencyMeterNode[] paidNodes, EpisodeCurrencyMeterNode[] smpNodes,
        bool isPaidMeterUnlocked, bool isSMPMeterUnlocked)
    {
        m_IsPaidMeterUnlocked = isPaidMeterUnlocked;
        var above = MergeNodes(paidNodes, smpNodes);
        Clear();
        // The longer row decides the width. Hidden repeatable rewards are not counted, so they
        // leave no empty column at the end.
        var count = Math.Max(CountShown(freeNodes, isPaidRow: false), CountShown(above, isPaidRow: true));
        m_ContentTransform.SetSize(Axis.Horizontal, FirstSlot + (count - 1) * Pitch + LastSlot);
        // After something was collected or bought, what is left was left on purpose if its time begins with collecting.
        var isOpening = m_ScrollRect.Position.X <= 0.01f;
        // The upper row goes first because it records the columns. Its scroll position for the
        // next reward is used as well, while that of the lower row is dropped.
        var (ready, next) = PopulateWithNodes(above, isPaidRow: true, isSMPMeterUnlocked, countsTimed: isOpening);
        var (freeReady, _) = PopulateWithNodes(freeNodes, isPaidRow: false, isSMPMeterUnlocked, countsTimed: isOpening);
        // Starts half a column before the leftmost reward to collect, or at the next one if there
        // is none. A reward at 790 in a content of 1988 and a view of 788 gives (790 - 110) /
        // 1200, about 0.57. The divisor is at least 1, so content that fits the view causes no
        // division by zero.
        var start = Math.Clamp(
            (Math.Min(ready, freeReady) is < float.MaxValue and var first ? first - Pitch / 2 : next)
                / Math.Max(m_ContentTransform.Size.X - ViewWidth, 1),
            0, 1);
        if (isOpening)
            SetScrollPosition(start);
        else
            m_ScrollToDest = start;
        // Clear keeps this object, so it would otherwise stay ahead of the slots just created in
        // the order of children.
        m_PriceOfRest.SceneObject.Parent!.SiblingIndex = m_ScrollViewContent.Children.Count - 1;
        // Copies slots out of the filled rows, so it has to come after both of them.
        CreateChaseSlots();
        PopulateProgressBar(freeNodes, above, isPaidMeterUnlocked, Balance);
        HoldForLesson();
    }

    public void PopulateProgressBar(
        EpisodeCurrencyMeterNode[] freeNodes, EpisodeCurrencyMeterNode[] paidNodes, bool isPaidMeterUnlocked,
        int episodeCurrencyBal)
    {
        // Expects the merged upper row, as the positions of the bars follow the number of columns
        // shown there.
        var shown = CountShown(paidNodes, isPaidRow: true);
        Fill(m_MainProgressBarRoot, 0, shown > CountShown(freeNodes, isPaidRow: false), isRepeating: false);
        // The repeating part begins at the last column of the upper row: five columns give 4 * 220
        // = 880, and an empty row gives 0 instead of a negative offset.
        Fill(m_RepeatibleProgressBarRoot, Math.Max((shown - 1) * Pitch, 0), true, isRepeating: true);

        void Fill(SceneObject root, float x, bool countsPaid, bool isRepeating)
        {
            root.Transform.LocalPosition = root.Transform.LocalPosition with { X = x };
            root.Transform.LocalScale = Vector3.One;
            var bar = root.FindBelow<SecretMenuCurrencyProgressBar>(withInactive: true);
            if (bar != null)
                bar.Populate(
                    freeNodes, paidNodes, countsPaid, isRepeating, isPaidMeterUnlocked, episodeCurrencyBal, 0, kSlotWidth,
                    kSlotWidthMultiplier);
        }
    }

    public void ScrollToBeginning() => SetScrollPosition(0);

    public void ScrollToEnd() => SetScrollPosition(1);

    public void ScrollToSlot(SecretMenuScrollerSlot slot)
    {
        var hidden = m_ContentTransform.Size.X - ViewWidth;
        // Aims to place the slot at five eighths of the view. A slot at 1010 in a view of 800 with
        // 1200 hidden gives (1010 - 500) / 1200 = 0.425. Without hidden width there is nothing to
        // scroll.
        if (hidden > 0)
            m_ScrollToDest = (slot.RootNode.Transform.LocalPosition.X - 0.625f * ViewWidth) / hidden;
    }

    protected override void Started() => GameEventManager.AddObserver<SMAutoScrollStartedEvent>(OnAutoScroll);

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<SMAutoScrollStartedEvent>(OnAutoScroll);
        // The lesson observers are added outside Started, so they have to be removed here as well,
        // or events would still reach a destroyed scroller.
        StopWaitingForLesson();
    }

    protected override void Frame()
    {
        // Comes before the early return, because pins and fading must also follow scrolling that
        // has no target here.
        ShowPins();
        if (m_AutoScrollStarted || m_ScrollToDest <= 0)
            return;
        var position = m_ScrollRect.Position.X;
        var way = Math.Clamp(m_ScrollToDest, 0, 1) - position;
        SetScrollPosition(Math.Clamp(position + way * m_ScrollToFactor, 0, 1));
        // The way was measured before this step, so the last step is still taken and the view
        // stops less than 0.01 from the target.
        if (Math.Abs(way) < 0.01f)
            m_ScrollToDest = -1;
    }

    private void OnAutoScroll(GameEvent gameEvent) => m_AutoScrollStarted = ((SMAutoScrollStartedEvent)gameEvent).Started;

    private void SetScrollPosition(float position) => m_ScrollRect.SetPosition(Axis.Horizontal, position);

    private void Clear()
    {
        m_FreeMeterSlots.Clear();
        m_PaidMeterSlots.Clear();
        m_SlotPositions.Clear();
        m_NextSlots.Clear();
        // Loops over a copy, since destroying a child changes the list of children.
        foreach (var child in m_ScrollViewContent.Children.ToArray())
        {
            // The price button and the progress bars are placed once and reused by the next
            // Populate; the other children go.
            if (child != m_PriceOfRest.SceneObject.Parent
                && child.FindBelow<SecretMenuCurrencyProgressBar>(withInactive: true) == null)
                child.DestroyNow();
        }
        ClearPins();
    }

    /// <summary>
    /// Takes the whole row in order, because a repeatable reward is judged by the threshold of its
    /// predecessor: after one at 500 it appears with a balance of 500, but not with 499.
    /// </summary>
    private int CountShown(EpisodeCurrencyMeterNode[] nodes, bool isPaidRow) =>
        Enumerable.Range(0, nodes.Length).Count(i => ShouldDisplayMeterNode(nodes, i, isPaidRow));

    /// <summary>Shows a repeatable reward only when the player has all others.</summary>
    private bool ShouldDisplayMeterNode(EpisodeCurrencyMeterNode[] nodes, int i, bool isPaidRow) =>
        !nodes[i].isRepeating
        || (!isPaidRow || m_IsPaidMeterUnlocked) && (i == 0 || Balance >= nodes[i - 1].GetThreshold());

    /// <summary>
    /// True for the last reward that does not repeat. In a row A, B and a repeatable R, that is B.
    /// </summary>
    private static bool IsGrandPrizeSlot(EpisodeCurrencyMeterNode[] nodes, int i) =>
        !nodes[i].isRepeating && (i == nodes.Length - 1 || nodes[i + 1].isRepeating);

    /// <param name="countsTimed">Whether rewards that run for some time are among those to collect.</param>
    /// <returns>
    /// Position of the first reward that can be collected, or the largest number, and scroll position that shows the next.
    /// </returns>
    private (float Ready, float Next) PopulateWithNodes(
        EpisodeCurrencyMeterNode[] nodes, bool isPaidRow, bool isSMPMeterUnlocked, bool countsTimed)
    {
        var y = m_ContentTransform.LocalPosition.Y - m_ContentTransform.Size.Y / 2 + (isPaidRow ? 0 : kFreeSlotYOffset);
        // The largest number stands for nothing to collect, and the negative shift for no
        // unreached reward found yet.
        var (ready, shift) = (float.MaxValue, -1f);
        foreach (var (i, node) in nodes.Index())
        {
            if (!ShouldDisplayMeterNode(nodes, i, isPaidRow))
                continue;
            // A reward that occurs only in the free row is placed after the others.
            var next = FirstSlot + (isPaidRow ? m_PaidMeterSlots : m_FreeMeterSlots).Count * Pitch;
            // With thresholds 0, 100 and 300 above, a free reward at 300 goes to 130 + 2 * 220 =
            // 570, even if it is the first in its row.
            var x = isPaidRow ? next : m_SlotPositions.GetValueOrDefault(node.baseThreshold, next);
            var slot = CreateSlot(node, IsGrandPrizeSlot(nodes, i), isPaidRow, i, m_ScrollViewContent);
            if (slot == null)
                continue;
            if (isPaidRow)
                m_SlotPositions[node.baseThreshold] = x;
            (isPaidRow ? m_PaidMeterSlots : m_FreeMeterSlots)[node.baseThreshold] = slot;
            slot.SceneObject.Transform.LocalPosition = new Vector3(x, y, 0);
            // In the upper row a sufficient balance is not enough: the pass has to be owned, and
            // premium rewards need their own unlock too.
            if (node.IsReadyToClaim(Balance) && (!isPaidRow || m_IsPaidMeterUnlocked)
                && (!node.IsPremiumNode || isSMPMeterUnlocked)
                && (countsTimed || node.reward?.contents is not [{ type: AwardableItemType.Totem }]))
                ready = Math.Min(ready, x);
            // The next reward is not hidden by a pinned one. The first column only has the benefits of the pass.
            if (shift < 0 && node.GetThreshold() > Balance)
            {
                // Brings the reward just to where fading begins, but scrolls at least one column.
                // In a view of 800 fading begins at 800 - 98 - 184 = 518, so a reward at 790 gives
                // 272 and one at 570 gives 220 instead of 52. The positive result also keeps later
                // rewards from being chosen.
                shift = Math.Max(x - m_FadeThresholdMin, Pitch);
                if (!isPaidRow || m_IsPaidMeterUnlocked && (!node.IsPremiumNode || isSMPMeterUnlocked))
                    m_NextSlots.Add(slot);
            }
        }
        return (ready, shift < 0 ? Pitch : shift);
    }

    /// <param name="i">Index in the row.</param>
    private SecretMenuScrollerSlot? CreateSlot(
        EpisodeCurrencyMeterNode node, bool isGrandPrize, bool isPaidRow, int i, SceneObject parent)
    {
        // The first index of the upper row marks the passive slot. Pinned copies pass the index of
        // the slot they copy and so get the same kind of template.
        var template = ChooseTemplate(node, isGrandPrize, isPaidRow, isPassive: isPaidRow && i == 0);
        if (template == null)
            return null;
        var slot = template.CopyUnder(parent).GetComponent<SecretMenuScrollerSlot>();
        // The slot is given a number that starts at 1, and CreateChaseSlots subtracts 1 again to
        // return to the index.
        if (slot != null)
            slot.Populate(this, node, isGrandPrize, isPaidRow, i + 1, isInteractable: true);
        return slot;
    }

    private SceneObject? ChooseTemplate(
        EpisodeCurrencyMeterNode node, bool isGrandPrize, bool isPaidRow, bool isPassive)
    {
        // Tested before the passive case, so a repeatable reward that opens the upper row still
        // gets its own template.
        if (isPaidRow && node.isRepeating)
            return m_SlotPrefab_PaidRepeating;
        // Tall templates belong to the upper row; a grand prize in the lower row falls through to
        // the normal ones.
        if (isPaidRow && !isPassive && (isGrandPrize || SecretMenuScrollerSlot.IsTallSlot(node, false)))
            return node.IsPremiumNode ? m_smp_SlotPrefab_Tall : m_SlotPrefab_Tall;
        if (isPassive)
            return m_SlotPrefab_PaidPassive;
        return node.IsPremiumNode ? m_smp_SlotPrefab : m_SlotPrefab;
    }
}
