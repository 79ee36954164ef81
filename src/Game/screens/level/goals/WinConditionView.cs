/*
 * Displays a single win condition by switching authored displays on and off, swapping icons and
 * writing the verb and amount. When enabled, it takes the condition from the selected level if it
 * is set up to do so, and otherwise falls back to the shared global type if that is in use.
 * Callers can also push a condition through SetCondition, which adds the amount to what
 * SetConditionType does. SetConditionType walks the display list, and Show activates each match
 * and records its parent in m_ActiveParents.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows one goal of a level with its verb, icon and amount.</summary>
public sealed class WinConditionView : Component
{
    [Authored] internal bool m_UseSelectedLevelWinCondition;
    [Authored] internal Label? m_ConditionVerb;
    [Authored] internal Label? m_ConditionTarget;

    /// <summary>Hidden when there is no sprite.</summary>
    [Authored] internal Image[] m_ConditionIcons = [];

    [Authored] internal WinConditionDisplay[] m_ConditionDisplays = [];

    /// <summary>Active parents, since several displays may share one.</summary>
    private readonly HashSet<SceneObject> m_ActiveParents = [];

    /// <summary>Makes views without a condition of their own start with <see cref="GlobalWinConditionType"/>.</summary>
    public static bool UseGlobalWinConditionType
    {
        // Views read this in Enabled, so set it and the type before enabling a view; one that is
        // already open does not refresh.
        get => GameState.Of<Global>().IsUsed;
        set => GameState.Of<Global>().IsUsed = value;
    }

    public static Level.WinConditionType GlobalWinConditionType
    {
        get => GameState.Of<Global>().Type;
        set => GameState.Of<Global>().Type = value;
    }

    /// <param name="earned">Points to show before the target; null during the preparations.</param>
    public void SetCondition(Level.WinCondition condition, int? earned = null)
    {
        SetConditionType(condition.type);
        var target = WinConditionUtils.GetPreviousHighScoreOrTarget(condition);
        // With 40 points earned and a target of 100 the text is formatted from "40/100"; without
        // earned points it is the target alone.
        if (m_ConditionTarget != null)
            m_ConditionTarget.Text = earned is { } points
                ? StringUtils.FormatNumbers($"{points}/{target}")
                : StringUtils.FormatNumber(target);
    }

    public void SetConditionType(Level.WinConditionType type)
    {
        m_ActiveParents.Clear();
        // Without a current event the id is -1, so a ProjectPoints display tied to event 7 is
        // skipped while one with eventId 0 still applies.
        var eventId = LTEventUtils.GetCurrentEvent()?.id ?? -1;
        // Iterates by reference because Show stores a loaded icon in the struct; a copy would lose
        // it and load it again on the next call.
        foreach (ref var display in m_ConditionDisplays.AsSpan())
        {
            if (display.type == Level.WinConditionType.ProjectPoints
                && display.eventId != 0 && display.eventId != eventId)
                continue;
            // Entries sharing a parent may come in either order: a match switches the parent back
            // on after a mismatch, and a mismatch after a match finds it in m_ActiveParents and
            // leaves it on.
            if (display.type == type)
                Show(ref display);
            else if (display.parent != null)
                display.parent.IsActive = m_ActiveParents.Contains(display.parent);
        }
        if (m_ConditionVerb != null)
            m_ConditionVerb.Text = WinConditionUtils.LocalizeCollect(StringManager.Instance, type);
    }

    protected override void Enabled()
    {
        if (!m_UseSelectedLevelWinCondition || LevelSelectionController.Instance.SelectedLevel is not { } level)
        {
            if (UseGlobalWinConditionType)
                SetConditionType(GlobalWinConditionType);
        }
        else if (WinConditionUtils.GetUnmetOrMax(level) is { } condition)
        {
            SetCondition(condition);
        }
        else if (CookingUtils.IsInCookingLevel())
        {
            // The None type makes FindEventIcon supply the currency icon of the cooking event.
            SetConditionType(Level.WinConditionType.None);
        }
    }

    private void Show(ref WinConditionDisplay display)
    {
        // An authored icon takes precedence. The event's icon is looked up only while the entry
        // has none, and is then kept for later calls.
        if (display.icon == null && FindEventIcon(display.type) is { } asset)
            display.icon = DLCController.Instance.AssetLoader.LoadSpriteImmediately(asset.Path);
        if (display.parent != null)
        {
            display.parent.IsActive = true;
            m_ActiveParents.Add(display.parent);
        }
        foreach (var image in m_ConditionIcons)
        {
            if (image != null && image.Sprite != null)
                image.Sprite = display.icon;
        }
    }

    /// <summary>Returns the event's own icon for goals of an event.</summary>
    private static AssetInfo? FindEventIcon(Level.WinConditionType type) => type switch
    {
        Level.WinConditionType.ProjectPoints => LTEventUtils.GetCurrentEvent()?.GetPPIconInGame(),
        Level.WinConditionType.None when CookingUtils.IsInCookingLevel() => LTEventManager.Instance
            .GetActiveOrRecentEventOfType(LTEventType.cooking, ServerTimeController.Instance.GetServerDateTime())
            ?.ltEvent?.currency?.GetIcon(),
        _ => null,
    };

    public struct WinConditionDisplay
    {
        public Level.WinConditionType type;

        /// <summary>Event whose points this applies to; 0 for any event.</summary>
        public int eventId;

        public Sprite? icon;

        /// <summary>Shown for this type only.</summary>
        public SceneObject? parent;
    }

    private sealed class Global
    {
        public bool IsUsed;
        public Level.WinConditionType Type;
    }
}
