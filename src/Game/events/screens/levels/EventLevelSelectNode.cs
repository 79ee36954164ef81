/*
 * Draws one level of an event and reports taps on it. Populate stores the event and level, fills
 * the numbers, rank, reward and stars, and ends in SetSelected, which picks one of eight bases by
 * whether the level is passed, unlocked and selected. A tap only raises OnClicked with the level
 * path, so the listener has to call SetSelected to change the look. Bases, medals and the
 * collected reward all fade through SetNodeVisibility.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Level in the row: number, stars, the player's rank and the next reward.</summary>
public partial class EventLevelSelectNode : Component
{
    private const float SecondsToSelect = 0.1f, SecondsToDeselect = 0.25f;

    [Authored] internal Label? m_LevelNumberUnselected;
    [Authored] internal Label? m_LevelNumberSelected;
    [Authored] internal Label? m_LevelNumberLockedSelected;

    // Used once the level is passed.
    [Authored] internal SceneObject? m_RankedUnselectedBase;
    [Authored] internal SceneObject m_RankedSelectedBase;
    [Authored] internal SceneObject? m_RankedLockedBase;
    [Authored] internal SceneObject? m_RankedLockedSelectedBase;

    // Used before the level is passed.
    [Authored] internal SceneObject? m_UnrankedUnselectedBase;
    [Authored] internal SceneObject? m_UnrankedSelectedBase;
    [Authored] internal SceneObject? m_UnrankedLockedBase;
    [Authored] internal SceneObject? m_UnrankedLockedSelectedBase;

    [Authored] internal EventLevelStarsView? m_StarsView;
    [Authored] internal SceneObject?[] m_SelectedGlowNodes = [];

    /// <summary>Raised when the player taps the level.</summary>
    public event Action<LevelPath>? OnClicked;

    private protected LevelPath m_LevelPath { get; private set; }

    private protected LTEventInstance? m_EventInstance { get; private set; }

    /// <summary>
    /// Read once in Populate and used by each SetSelected, so a level unlocked later keeps its
    /// locked look until Populate runs again or a derived class sets this.
    /// </summary>
    private protected bool m_LevelUnlocked { get; set; }

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>
    /// Stores the event and level first because UpdateRank and LoadReward read them from the
    /// properties. An invalid instance is logged and the visuals stay as they were.
    /// </summary>
    public virtual void Populate(LTEventInstance eventInstance, LevelPath levelPath)
    {
        (m_EventInstance, m_LevelPath) = (eventInstance, levelPath);
        if (!LTEventInstance.IsValid(eventInstance))
        {
            DebugUtils.LogError($"Invalid event instance given to event select select node for level id '{levelPath}'!");
            return;
        }
        m_LevelUnlocked = LTEventUtils.IsEventLevelUnlocked(eventInstance, levelPath);
        Write(m_LevelNumberUnselected);
        Write(m_LevelNumberSelected);
        Write(m_LevelNumberLockedSelected);
        UpdateRank();
        LoadReward();
        if (m_StarsView != null)
            m_StarsView.Populate(
                LTEventUtils.GetWinConditionsMet(eventInstance, levelPath),
                LTEventUtils.GetWinConditionsCount(eventInstance, levelPath));
        // Comes after m_LevelUnlocked is set, since the base depends on it. The node starts
        // unselected, so a caller selects it after Populate.
        SetSelected(false, useFade: false, animateVenueImage: false);

        void Write(Label? label)
        {
            if (label != null)
                label.Text = GetNumber();
        }
    }

    /// <param name="animateVenueImage">Only affects nodes that show their venue.</param>
    public virtual void SetSelected(bool selected, bool useFade, bool animateVenueImage)
    {
        var seconds = (useFade, selected) switch
        {
            (false, _) => 0,
            (true, true) => SecondsToSelect,
            (true, false) => SecondsToDeselect,
        };
        // Asked again on each call, so a level passed since Populate gets its ranked bases at the
        // next selection change.
        var wasPassed = LTEventUtils.HasPassedEventLevel(m_EventInstance, m_LevelPath);
        var (open, openSelected, locked, lockedSelected) = wasPassed
            ? (m_RankedUnselectedBase, m_RankedSelectedBase, m_RankedLockedBase, m_RankedLockedSelectedBase)
            : (m_UnrankedUnselectedBase, m_UnrankedSelectedBase, m_UnrankedLockedBase, m_UnrankedLockedSelectedBase);
        // Exactly one of these four conditions holds. Selecting an open, unpassed level with a
        // fade brings m_UnrankedSelectedBase to alpha 1 and m_UnrankedUnselectedBase to 0, both
        // over 0.1 seconds.
        SetNodeVisibility(open, !selected && m_LevelUnlocked, seconds);
        SetNodeVisibility(openSelected, selected && m_LevelUnlocked, seconds);
        SetNodeVisibility(locked, !selected && !m_LevelUnlocked, seconds);
        SetNodeVisibility(lockedSelected, selected && !m_LevelUnlocked, seconds);
        GameObjectUtils.LazySetActive(m_LevelNumberUnselected, !selected);
        GameObjectUtils.LazySetActive(m_LevelNumberSelected, selected && m_LevelUnlocked);
        GameObjectUtils.LazySetActive(m_LevelNumberLockedSelected, selected && !m_LevelUnlocked);
        GameObjectUtils.LazySetActive(m_SelectedGlowNodes, selected);
        if (m_StarsView != null)
            m_StarsView.SetSelected(selected);
    }

    public void OnEventLevelClicked() => OnEventLevelClickedAction();

    private protected virtual void OnEventLevelClickedAction() => InvokeUtils.ProtectedInvoke(OnClicked, m_LevelPath);

    private protected virtual string GetNumber() => $"{m_LevelPath.levelId}";

    /// <summary>Leaves a faded object active but invisible.</summary>
    private protected static void SetNodeVisibility(SceneObject? node, bool visible, float alphaFadeTime)
    {
        // A node without a CanvasGroup is skipped and keeps its state, as there is no alpha to
        // change.
        if (node == null || node.GetComponent<CanvasGroup>() is var group && group == null)
            return;
        if (!node.IsActive)
        {
            // An inactive node is already hidden. One to be shown starts at alpha 0, so that it
            // fades in instead of flashing up.
            if (!visible)
                return;
            (group.Alpha, node.IsActive) = (0, true);
        }
        // Stops a fade still running on this group, which would otherwise go on changing the alpha
        // set below. The tween is named after the group so that this call can find it.
        Runtime.Tweens.Kill(group);
        if (alphaFadeTime <= 0)
            group.Alpha = visible ? 1 : 0;
        else
            group.TweenAlpha(visible ? 1 : 0, alphaFadeTime).WithEase(Ease.Linear).Named(group);
    }
}
