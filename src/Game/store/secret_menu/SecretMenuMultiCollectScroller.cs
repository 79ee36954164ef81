/*
 * Lays out a row of reward slots and scrolls to one of them. Populate sizes the content, replaces
 * the old slots and places the new ones at a fixed pitch. ScrollToIndexedSlot uses the same pitch
 * and the resulting slot count to work out a position from 0 to 1.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row of several rewards.</summary>
public sealed class SecretMenuMultiCollectScroller : Component
{
    private const float kSlotWidth = 150;
    private const float kSlotHeight = 230;
    private const float kPadding = 30;
    private const float kSlotWidthMultiplier = 1.1f;
    private const float Pitch = kSlotWidth * kSlotWidthMultiplier;

    [Authored] internal SceneObject m_ScrollViewContent;
    [Authored] internal SceneObject m_SlotPrefab;
    [Authored] internal CanvasTransform m_ContentTransform;
    [Authored] internal ScrollView m_ScrollRect;

    public List<SecretMenuScrollerSlot> ScrollerSlots { get; } = [];

    public static float DetermineScrollViewRectWidth(int numNodes) => numNodes * Pitch + 2 * kPadding;

    public void Populate(EpisodeCurrencyMeterNode[] nodes)
    {
        // Three nodes need 3 * 165 + 60 = 555. In a view of 800 the content becomes 800 wide, left
        // is 30 + 122.5 = 152.5, and the slots are centred at 235, 400 and 565.
        var width = DetermineScrollViewRectWidth(nodes.Length);
        var view = m_ScrollRect.Viewport == null ? 0 : m_ScrollRect.Viewport.Rect.Size.X;
        // Centres a row that is narrower than the view.
        var left = kPadding + Math.Max(0, (view - width) / 2);
        m_ContentTransform.SetSize(Axis.Horizontal, Math.Max(width, view));
        // Copied first, because destroying a child could change the list while it is walked.
        foreach (var child in m_ScrollViewContent.Children.ToArray())
            child.DestroyNow();
        ScrollerSlots.Clear();
        foreach (var (i, node) in nodes.Index())
        {
            var slot = InstantiateSlotPrefab(node, m_ScrollViewContent);
            if (slot == null)
                continue;
            slot.Populate(null, node, false, node.IsPaidNode, i + 1, isInteractable: false);
            slot.SceneObject.Transform.LocalPosition =
                new Vector3(left + Pitch * (i + 0.5f), -kSlotHeight / 2, 0);
            ScrollerSlots.Add(slot);
        }
    }

    public SecretMenuScrollerSlot? InstantiateSlotPrefab(EpisodeCurrencyMeterNode node, SceneObject parent) =>
        m_SlotPrefab.CopyUnder(parent).GetComponent<SecretMenuScrollerSlot>();

    /// <summary>
    /// Index 0 gives a negative share, which ScrollTo clamps to 0. Index 2 of 5 gives 292.5 / 885,
    /// about 0.33.
    /// </summary>
    public void ScrollToIndexedSlot(int index) => ScrollTo(
        (Pitch * index + kPadding - Pitch / 2 + 15) / DetermineScrollViewRectWidth(ScrollerSlots.Count));

    public void ScrollToBeginning() => ScrollTo(0);

    public void ScrollToEnd() => ScrollTo(1);

    private void ScrollTo(float position) => m_ScrollRect.SetPosition(Axis.Horizontal, Math.Clamp(position, 0, 1));
}
