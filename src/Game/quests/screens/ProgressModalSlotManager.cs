using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// List whose slots slide in from the left and out again, while the others close the gap. Lengths are in canvas units.
/// </summary>
public sealed class ProgressModalSlotManager : Component
{
    private const float Tolerance = 1e-5f;

    /// <summary>Exponent that determines how early a moving slot opens its gap.</summary>
    private const float GapPower = 0.425f;

    [Authored] internal CanvasTransform m_SlotContentRect = null!;

    /// <summary>Canvas units per second.</summary>
    [Authored] internal float m_SlotSlideSpeed = 600;

    [Authored] internal ScrollView m_View = null!;

    /// <summary>
    /// The ends of the view show whole slots: room below the last one lets the first one in view begin at the edge.
    /// </summary>
    [Authored] internal bool m_HasWholeSlots;

    /// <summary>Less than the empty space between two slots.</summary>
    private const float Gap = 4;

    /// <summary>From top to bottom, as in the scene.</summary>
    private readonly List<Slot> m_Slots = [];

    public bool PauseMovement { get; set; }

    /// <summary>Distance by which the list is scrolled down. The view corrects one that is too large.</summary>
    internal float Scrolled
    {
        get => m_SlotContentRect.AnchoredPosition.Y;
        set
        {
            DoSlotVerticalLayout();
            m_View.MoveContentTo(m_SlotContentRect.AnchoredPosition with { Y = value });
        }
    }

    /// <summary>Includes slots that are sliding out.</summary>
    public int SlotCount => m_Slots.Count;

    public bool IsTransitioningSlots =>
        m_Slots.Exists(static slot => slot.transitionState != Slot.TransitionState.None);

    public Slot GetSlotWithIndex(int index) => m_Slots[index];

    /// <param name="prefab">Prefab for a new slot.</param>
    /// <param name="transitionIfNew">Slides in a new slot.</param>
    public bool AddOrUpdateSlotForContent(
        IProgressModalSlotContent? content, SceneObject? prefab, bool transitionIfNew)
    {
        if (content is null)
            return Refuse("ProgressSlotManager.AddOrUpdateSlotForContent(): no content given - ignoring request!");
        if (prefab == null)
            return Refuse("ProgressSlotManager.AddOrUpdateSlotForContent(): no prefab given - ignoring request!");
        if (GetSlotIndexForContentItem(content) is >= 0 and var index)
        {
            var known = m_Slots[index];
            m_Slots[index] = known with
            {
                content = content,
                transitionState = known.transitionState == Slot.TransitionState.Outro
                    ? Slot.TransitionState.Intro
                    : known.transitionState,
            };
            known.view.SetContent(content);
            return true;
        }
        var made = prefab.CopyUnder(m_SlotContentRect.SceneObject);
        if (made.GetComponent<IProgressModalSlotView>() is not { } view)
        {
            made.Destroy();
            return Refuse(
                "Slot prefab given to the slot manager does not define a valid view! Can't be used as a progress slot!");
        }
        Insert(content, view, (CanvasTransform)made.Transform, transitionIfNew);
        return true;
    }

    /// <returns>Whether there was one.</returns>
    public bool RemoveSlotForContentItem(IProgressModalSlotContent content) =>
        GetSlotIndexForContentItem(content) is >= 0 and var index && RemoveSlotAtIndex(index);

    /// <summary>Slides the slot out, then removes it.</summary>
    public bool RemoveSlotAtIndex(int index)
    {
        m_Slots[index] = m_Slots[index] with { transitionState = Slot.TransitionState.Outro };
        return true;
    }

    /// <returns>−1 for none.</returns>
    public int GetSlotIndexForContentItem(IProgressModalSlotContent? content) =>
        content is null ? -1 : m_Slots.FindIndex(slot => content.IsSameItemAs(slot.content));

    /// <summary>The content fades out at the edges of the view, but not where a slot ends there.</summary>
    public void OnScrolled(Vector2 position)
    {
        var clip = m_View.GetComponent<ClipRectangle>()!;
        var top = m_SlotContentRect.AnchoredPosition.Y;
        var bottom = top + m_View.Transform.Rect.Height;
        if (IsBetweenSlots(top))
            clip.Fade.Top = 0;
        if (IsBetweenSlots(bottom))
            clip.Fade.Bottom = 0;
    }

    public void DoUpdate(float deltaTime)
    {
        for (var i = 0; i < m_Slots.Count; i++)
        {
            if (Move(m_Slots[i], deltaTime) is { } moved)
                m_Slots[i] = moved;
            else
                m_Slots.RemoveAt(i--);
        }
        DoSlotVerticalLayout();
    }

    public void DoSlotVerticalLayout()
    {
        var y = 0f;
        foreach (var slot in m_Slots)
        {
            var track = TrackOf(slot);
            var x = slot.transitionState == Slot.TransitionState.None ? track.Max : slot.transform.AnchoredPosition.X;
            Place(slot, new Vector2(x, y));
            var share = slot.transitionState == Slot.TransitionState.None ? 1 : track.ShareAt(x);
            y -= slot.view.SlotBounds.Y * MathF.Pow(share, GapPower);
        }
        var size = m_SlotContentRect.SizeDelta;
        var height = WithWholeSlots(-y);
        if (MathF.Abs(size.Y - height) > Tolerance)
            m_SlotContentRect.SizeDelta = size with { Y = height };
    }

    protected override void Started()
    {
        if (!PauseMovement)
            DoUpdate(0);
    }

    protected override void Frame()
    {
        if (!PauseMovement)
            DoUpdate(Runtime.Clock.FrameTime);
    }

    /// <summary>Height of the content with which the last page begins at the upper edge of a slot.</summary>
    private float WithWholeSlots(float height)
    {
        if (!m_HasWholeSlots)
            return height;
        var view = m_View.Transform.Rect.Height;
        var hidden = height - view;
        if (hidden <= Gap || m_Slots.Exists(slot => slot.transitionState != Slot.TransitionState.None))
            return height;
        var first = m_Slots.FindIndex(slot => TopOf(slot) >= hidden - Gap);
        return first < 0 ? height : view + TopOf(m_Slots[first]);
    }

    private bool IsBetweenSlots(float y) => m_Slots.Exists(slot => MathF.Abs(TopOf(slot) - y) < Gap);

    private static float TopOf(Slot slot) => -slot.transform.AnchoredPosition.Y;

    private static bool Refuse(string message)
    {
        DebugUtils.LogError(message, maxRepetitions: 1);
        return false;
    }

    private static void Place(Slot slot, Vector2 position)
    {
        if (Vector2.Distance(slot.transform.AnchoredPosition, position) > Tolerance)
            slot.transform.AnchoredPosition = position;
    }

    private void Insert(
        IProgressModalSlotContent content, IProgressModalSlotView view, CanvasTransform transform, bool slidesIn)
    {
        transform.SceneObject.IsActive = true;
        transform.LocalPosition = Vector3.Zero;
        var state = slidesIn ? Slot.TransitionState.Intro : Slot.TransitionState.None;
        var slot = new Slot(view, content, state, transform);
        var track = TrackOf(slot);
        transform.AnchoredPosition = new Vector2(slidesIn ? track.Min : track.Max, 0);
        if (slidesIn)
            AudioManager.Instance.PlaySound("event:/sfx/quest/quest_acquired");
        var keys = (content.SortGroupKey, content.SortKey);
        var index = m_Slots.FindIndex(
            other => (other.content.SortGroupKey, other.content.SortKey).CompareTo(keys) > 0);
        m_Slots.Insert(index < 0 ? m_Slots.Count : index, slot);
        for (var i = 0; i < m_Slots.Count; i++)
            m_Slots[i].transform.SceneObject.SiblingIndex = i;
        view.SetContent(content);
    }

    /// <returns>Null when it has left.</returns>
    private Slot? Move(Slot slot, float deltaTime)
    {
        var track = TrackOf(slot);
        var position = slot.transform.AnchoredPosition;
        switch (slot.transitionState)
        {
            case Slot.TransitionState.Intro:
                var inside = position.X + m_SlotSlideSpeed * deltaTime;
                slot.view.SetAlpha(inside >= track.Max ? 1 : track.ShareAt(position.X));
                if (inside >= track.Max)
                    return slot with { transitionState = Slot.TransitionState.None };
                Place(slot, position with { X = inside });
                return slot;
            case Slot.TransitionState.Outro:
                var outside = position.X - m_SlotSlideSpeed * deltaTime;
                if (outside <= track.Min)
                {
                    slot.transform.SceneObject.Destroy();
                    return null;
                }
                slot.view.SetAlpha(track.ShareAt(position.X));
                Place(slot, position with { X = outside });
                return slot;
            default:
                Place(slot, position with { X = track.Max });
                return slot;
        }
    }

    private Track TrackOf(Slot slot)
    {
        var width = slot.view.SlotBounds.X;
        return new Track(-width, (m_SlotContentRect.Rect.Width - width) / 2);
    }

    /// <param name="content">Content that determines the position of a new slot.</param>
    public readonly record struct Slot(
        IProgressModalSlotView view,
        IProgressModalSlotContent content,
        Slot.TransitionState transitionState,
        CanvasTransform transform)
    {
        public enum TransitionState
        {
            /// <summary>Resting in its place.</summary>
            None = 0,
            Intro = 1,

            /// <summary>Sliding out, removed afterwards.</summary>
            Outro = 2,
        }
    }

    /// <summary>Horizontal range from outside the edge to the centre.</summary>
    private readonly record struct Track(float Min, float Max)
    {
        public float ShareAt(float x) => Math.Clamp((x - Min) / (Max - Min), 0, 1);
    }
}
