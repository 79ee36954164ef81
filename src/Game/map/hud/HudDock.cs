using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Row of buttons in town. Those that are rarely needed are behind its arrow, which also shows more above the row, unless
/// something waits there. It closes again with the next shift.
/// </summary>
public sealed class HudDock : Component
{
    [Authored] internal List<LayoutInputs> m_Rest = [];

    /// <summary>Buttons that are always shown from their introduction on.</summary>
    [Authored] internal List<LayoutInputs> m_Late = [];

    [Authored] internal SceneObject m_Arrow;

    /// <summary>Points to where the buttons come from or go to.</summary>
    [Authored] internal SceneObject m_ArrowIcon;

    /// <summary>Says that the closed row has more.</summary>
    [Authored] internal SceneObject m_ArrowName;

    /// <summary>Announces the basket, which appears above the row.</summary>
    [Authored] internal NotificationBadgeController m_ArrowBadge;

    /// <summary>Background of the row, while it has buttons.</summary>
    [Authored] internal SceneObject m_Plate;

    private Slot[] m_RestSlots = [], m_LateSlots = [];

    /// <summary>Whether all buttons are shown.</summary>
    public static bool IsOpen => GameState.Of<State>().IsOpen;

    public void OnArrowPressed()
    {
        var state = GameState.Of<State>();
        state.IsOpened = !state.IsOpened;
        if (!state.IsOpened)
            state.Used.Clear();
    }

    /// <summary>Call when a shift starts.</summary>
    internal static void Close()
    {
        var state = GameState.Of<State>();
        state.IsOpened = false;
        state.Used.Clear();
    }

    protected override void Created()
    {
        m_RestSlots = [.. m_Rest.Select(static layout => new Slot(layout))];
        m_LateSlots = [.. m_Late.Select(static layout => new Slot(layout))];
        m_ArrowBadge.NotificationCountDeterminer = static () => GameState.Of<State>().IsOpened ? 0 : CountBaskets();
    }

    protected override void Frame()
    {
        var state = GameState.Of<State>();
        var hasArrow = m_RestSlots.Any(static slot => slot.HasButton);
        var isOpen = state.IsOpen = state.IsOpened || !hasArrow;
        var isFollowed = false;
        // From the end, since each button keeps its place: those before a shown one are shown too.
        foreach (var slot in m_RestSlots.Reverse())
        {
            if (slot.Count > 0)
                state.Used.Add(slot.Name);
            isFollowed |= slot.HasButton && state.Used.Contains(slot.Name);
            slot.Show(slot.HasButton && (isOpen || isFollowed));
        }
        foreach (var slot in m_LateSlots)
            slot.Show(slot.HasButton);
        GameObjectUtils.LazySetActive(m_Arrow, hasArrow);
        m_Plate.IsActive = SceneObject.Children.Any(IsShown);
        GameObjectUtils.LazySetActive(m_ArrowName, !isOpen);
        m_ArrowIcon.Transform.LocalScale = new Vector3(isOpen ? -1 : 1, 1, 1);
    }

    /// <summary>Counts the gift in the basket, whose button is at the side of the town.</summary>
    private static int CountBaskets() =>
        RightHud_DailyDripButton.IsDue(ServerTimeController.Instance.GetServerTimeMS()) ? 1 : 0;

    private static bool IsShown(SceneObject child)
    {
        var layout = child.GetComponent<LayoutInputs>();
        return child.IsActive && (layout == null || !layout.IsIgnored);
    }

    /// <summary>Place of a button that is not always shown.</summary>
    private sealed class Slot(LayoutInputs layout)
    {
        private readonly SceneObject m_Object = layout.SceneObject;
        private readonly CanvasGroup? m_Group = layout.SceneObject.GetComponent<CanvasGroup>();
        private readonly NotificationBadgeController[] m_Badges =
            [.. layout.SceneObject.FindAllBelow<NotificationBadgeController>(withInactive: true)];

        /// <summary>False for a button that has yet to be introduced: it is active, but invisible.</summary>
        public bool HasButton => m_Object.IsActive && (m_Group == null || m_Group.Alpha > 0);

        public string Name => m_Object.Name;

        public int Count => m_Badges.Sum(static badge => badge.Count);

        public void Show(bool isShown) =>
            (layout.IsIgnored, m_Object.Transform.LocalScale) = (!isShown, isShown ? Vector3.One : Vector3.Zero);
    }

    private sealed class State
    {
        public bool IsOpen;

        /// <summary>Whether the player has opened the row.</summary>
        public bool IsOpened;

        /// <summary>Buttons at which something has waited. They don't vanish as soon as it has been fetched.</summary>
        public readonly HashSet<string> Used = [];
    }
}
