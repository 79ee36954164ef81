/*
 * Shows the event button while the feature is unlocked and a playable event has time left.
 * UpdateButtonEnabledStatus runs on creation and whenever the scene stack or the event instances
 * change; it switches the button on and calls Frame at once, which hides it again if no time
 * remains. After that, Frame stays idle until the next such change.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Town button of the cooking event, with the remaining time of the round.</summary>
public sealed class CookEventMapHudButton : Component
{
    [Authored] internal Label m_TimeRemaining = null!;

    /// <summary>Shown while the event can be played.</summary>
    [Authored] internal SceneObject[] m_EnableDisableRoots = [];
    [Authored] internal AssetRequirementSet m_RequiredBundles;

    private int? m_SecondsRemainingCache;
    private bool m_DoUpdates;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public void OnPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        Open();
    }

    public void UpdateButtonEnabledStatus()
    {
        // Without this, a repeated value such as 0 would make Frame return early and leave the
        // button shown with no event to play.
        m_SecondsRemainingCache = null;
        Show(CookingUtils.IsFeatureUnlocked());
        if (m_DoUpdates)
            Frame();
    }

    protected override void Created()
    {
        UpdateButtonEnabledStatus();
        SceneManager.Instance.OnStackModified += UpdateButtonEnabledStatus;
        LTEventManager.Instance.OnEventInstancesRefreshed += UpdateButtonEnabledStatus;
    }

    protected override void Frame()
    {
        if (!m_DoUpdates)
            return;
        var instance = LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking, Now);
        // No active event and an unlock level not yet reached both count as 0 seconds, which hides
        // the button below.
        var seconds = instance?.IsUnlockLevelReached() == true
            ? (int)Math.Ceiling((instance.endDate - Now).TotalSeconds)
            : 0;
        if (seconds == m_SecondsRemainingCache)
            return;
        m_SecondsRemainingCache = seconds;
        // The time is visible only once it has fallen to LastHours or less.
        GameObjectUtils.LazySetActive(m_TimeRemaining.SceneObject.Parent, seconds <= MapHudItemView.LastHours);
        if (seconds < 1)
            Show(false);
        else
            m_TimeRemaining.Text = TimeFormatUtils.TextFormatTimeLeft(seconds, isShort: true);
    }

    protected override void Destroyed()
    {
        // The managers may already be gone at teardown, hence InstanceOrNull.
        if (SceneManager.InstanceOrNull is { } scenes)
            scenes.OnStackModified -= UpdateButtonEnabledStatus;
        if (LTEventManager.InstanceOrNull is { } events)
            events.OnEventInstancesRefreshed -= UpdateButtonEnabledStatus;
    }

    private void Open()
    {
        // The event is looked up again because it can have ended since the last frame.
        if (MapHudItemView.IsFree(Open, []) && AssetRequirementSet.VerifyLoaded(m_RequiredBundles)
            && LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking, Now) is { } instance)
            CookingUtils.LoadLevelIntro(instance);
    }

    private void Show(bool isShown)
    {
        m_DoUpdates = isShown;
        foreach (var root in m_EnableDisableRoots)
            root.IsActive = isShown;
    }
}
