/*
 * Places a bubble at the picture of a leaderboard row and closes it when that row moves away, on
 * the back button, or after the window for choosing a picture has closed. Opening it records where
 * the row was, and each frame compares the row with that position. All ways of closing go through
 * one method, which tells the listener whether to refresh and then destroys the bubble.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Bubble beside the player's picture on a leaderboard, which opens the choice of pictures.</summary>
public sealed class LeaderboardUIChangeIcon : Component
{
    /// <summary>Squared distance in world units: the bubble closes when its row moves farther.</summary>
    [Authored] internal float m_OriginatorMaxMoveSq = 2;

    private SceneObject? m_Originator;
    private Vector3 m_OriginatorInitialPosition;

    /// <summary>Raised with whether the picture may have changed.</summary>
    public event Action<bool>? OnDismiss;

    /// <summary>Opens the bubble at the picture of a row.</summary>
    public static void Open(
        SceneObject? prefab, SceneObject? parent, ALeaderboardUISlot? originator, Action<bool> onDismiss)
    {
        // Without a bubble to copy or a row to attach it to, nothing opens and the callback is not
        // called.
        if (prefab == null || originator == null)
            return;
        // Without a parent the bubble goes under the row itself.
        var bubble = prefab.CopyUnder(parent == null ? originator.SceneObject : parent);
        bubble.IsActive = true;
        bubble.Transform.Position = originator.GetPlayerIconPosition();
        var change = bubble.GetComponent<LeaderboardUIChangeIcon>()!;
        change.Populate(originator.SceneObject);
        change.OnDismiss += onDismiss;
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
    }

    /// <summary>
    /// Records the position of the row, not of its picture or the bubble, as the start for
    /// measuring movement.
    /// </summary>
    public void Populate(SceneObject originator) =>
        (m_Originator, m_OriginatorInitialPosition) = (originator, originator.Transform.Position);

    public void OnChangeButtonClicked()
    {
        SceneUtils.PushAndFill<IconSelectModal>(ScenePaths.kIconSelectModal, modal => modal.OnDismiss += OnDismissObject);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive");
    }

    public void OnDismissObject(bool needsRefresh)
    {
        // The window for choosing a picture may close after the bubble has gone, for example
        // because the row moved. The listener has then already been told.
        if (!Live.Exists(this))
            return;
        InvokeUtils.ProtectedInvoke(OnDismiss, needsRefresh);
        SceneObject.Destroy();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnBackButton, popActionOnBackButtonPressed: false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnBackButton);

    protected override void Frame()
    {
        // There is nothing to measure before a row has been set.
        if (m_Originator == null)
            return;
        // Depth is ignored. With a limit of 2, a move by (1, 1) gives exactly 2 and keeps the
        // bubble, while (1.5, 0) gives 2.25 and closes it.
        var way = (m_Originator.Transform.Position - m_OriginatorInitialPosition).AsVector2();
        if (way.LengthSquared() > m_OriginatorMaxMoveSq)
            OnDismissObject(needsRefresh: false);
    }

    /// <summary>
    /// Going back changes no picture, so the listener need not refresh.
    /// </summary>
    private void OnBackButton() => OnDismissObject(needsRefresh: false);
}
