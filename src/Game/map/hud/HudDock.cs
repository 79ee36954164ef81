using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Row of buttons in town. Once there are many, those that are not needed every day are behind its arrow, together with the
/// row beside it. It closes again with the next shift.
/// </summary>
public sealed class HudDock : Component
{
    /// <summary>Number of buttons in <see cref="m_Rest"/> that need no arrow.</summary>
    private const int Few = 2;

    [Authored] internal List<LayoutInputs> m_Rest = [];
    [Authored] internal SceneObject m_Arrow;

    /// <summary>Points to where the buttons come from or go to.</summary>
    [Authored] internal SceneObject m_ArrowIcon;

    /// <summary>Says that the closed row has more.</summary>
    [Authored] internal SceneObject m_ArrowName;

    /// <summary>Counts what waits behind the arrow.</summary>
    [Authored] internal NotificationBadgeController m_ArrowBadge;

    /// <summary>Background of the row, while it has buttons.</summary>
    [Authored] internal SceneObject m_Plate;

    private Slot[] m_Slots = [];

    /// <summary>Whether all buttons are shown.</summary>
    public static bool IsOpen => GameState.Of<State>().IsOpen;

    /// <summary>
    /// Returns the id of the text that also names the arrow, while the buttons that the text is about are behind it.
    /// </summary>
    public static string GetLocIdForDockState(string locId) =>
        GameState.Of<State>() is { HasArrow: true, IsOpened: false } ? locId + ":More" : locId;

    public void OnArrowPressed()
    {
        var state = GameState.Of<State>();
        state.IsOpened = !state.IsOpened;
        if (state.IsOpened)
            AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnArrowPressed, popActionOnBackButtonPressed: false);
        else
            AndroidBackButtonManager.UnregisterBackButtonAction(OnArrowPressed);
    }

    /// <summary>Call when a shift starts.</summary>
    internal static void Close() => GameState.Of<State>().IsOpened = false;

    protected override void Created()
    {
        m_Slots = [.. m_Rest.Select(static layout => new Slot(layout))];
        m_ArrowBadge.NotificationCountDeterminer = () => IsOpen ? 0 : m_Slots.Sum(static slot => slot.Count) + CountBaskets();
    }

    protected override void Enabled()
    {
        if (GameState.Of<State>().IsOpened)
            AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnArrowPressed, popActionOnBackButtonPressed: false);
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnArrowPressed);

    protected override void Frame()
    {
        var state = GameState.Of<State>();
        var hasArrow = state.HasArrow = m_Slots.Count(static slot => slot.HasButton) > Few;
        var isOpen = state.IsOpen = state.IsOpened || !hasArrow;
        foreach (var slot in m_Slots)
            slot.Show(isOpen && slot.HasButton);
        GameObjectUtils.LazySetActive(m_Arrow, hasArrow);
        m_Plate.IsActive = SceneObject.Children.Any(IsShown);
        GameObjectUtils.LazySetActive(m_ArrowName, !isOpen);
        m_ArrowIcon.Transform.LocalScale = new Vector3(isOpen ? -1 : 1, 1, 1);
    }

    /// <summary>Counts the gift in the basket, whose button is beside the row.</summary>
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
        private readonly AvatarMapButtonEnabler? m_Closet =
            layout.SceneObject.FindBelow<AvatarMapButtonEnabler>(withInactive: true);

        /// <summary>False for a button that has yet to be introduced: it is active, but invisible.</summary>
        public bool HasButton => m_Object.IsActive && (m_Group == null || m_Group.Alpha > 0);

        public int Count => HasButton ? m_Badges.Sum(static badge => badge.Count) + ClosetCount : 0;

        private int ClosetCount => m_Closet != null && m_Closet.m_NotificationBadge.IsActive ? 1 : 0;

        public void Show(bool isShown) =>
            (layout.IsIgnored, m_Object.Transform.LocalScale) = (!isShown, isShown ? Vector3.One : Vector3.Zero);
    }

    private sealed class State
    {
        public bool IsOpen;

        public bool HasArrow;

        /// <summary>Whether the player has opened the row.</summary>
        public bool IsOpened;
    }
}
