using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the player that they have won all levels of a run.</summary>
public sealed class VVEAllLevelUnlockedModal : Component
{
    [Authored] internal Label itemName;

    private Action? m_OnCompleteAction;
    private bool m_IsLeaving;

    /// <param name="onComplete">Called when the window is gone, or could not be opened.</param>
    public static void Open(Action? onComplete) => SceneUtils.PushAndFill<VVEAllLevelUnlockedModal>(
        ScenePaths.kVVEAllLevelPlayedModal,
        modal =>
        {
            modal.itemName.Localize("vve:alllevelsplayed:title");
            modal.m_OnCompleteAction = onComplete;
        },
        () => InvokeUtils.ProtectedInvoke(onComplete));

    public void OnTapToContinueClicked()
    {
        if (m_IsLeaving)
            return;
        m_IsLeaving = true;
        SceneManager.Instance.PopScene(
            SceneObject.Scene, allowWhenTransitioning: true, _ => InvokeUtils.ProtectedInvoke(m_OnCompleteAction));
    }

    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnTapToContinueClicked, popActionOnBackButtonPressed: false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnTapToContinueClicked);
}
