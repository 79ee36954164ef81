/*
 * Leads to the friends screen in stages: the event list, a name if the player has none, the
 * referral state, and then the screen itself. OpenInviterScreen can also be called directly, which
 * skips the checks and the event list. The callback hears only the final outcome, not the stages
 * between.
 */
namespace Marrowick.Game;

public static partial class DeepLinkHelper
{
    /// <summary>Seconds for the event list to slide in.</summary>
    private const float TimeForList = 0.5f;

    /// <summary>Opens the friends screen above the event list.</summary>
    public static void NavigateFromMapToInviterScreen(Action<bool>? onNavigationCompleted = null)
    {
        // Both the assets and the feature must be available before the event list is opened.
        if (!AssetRequirementSet.IsRequirementSetNameLoaded(AssetRequirementNames.kInviteAFriend)
            || !InviterManager.Instance.GetIsInvitingUnlocked())
        {
            Refuse(onNavigationCompleted);
            return;
        }
        NavigateFromMapToProgressModal(ProgressModal.Tab.Events, onNavigationCompleted: hasArrived =>
        {
            if (hasArrived)
                DelayedCallbackExecutor.Instance.Add(() => OpenInviterScreen(onNavigationCompleted), TimeForList);
            else
                Refuse(onNavigationCompleted);
        });
    }

    /// <summary>Asks for a name first if the player has none, because friends see it.</summary>
    internal static void OpenInviterScreen(Action<bool>? onNavigationCompleted = null)
    {
        if (!NameEntryModal.IsNameMissing())
        {
            Open();
            return;
        }
        // Open is handed to the executor with a delay of 0 instead of being called inside the
        // dismiss event.
        Scenes.PushScene(
            ScenePaths.kInviterNameEntryModal,
            scene => scene.Find<NameEntryModal>()!.OnDismiss += () => DelayedCallbackExecutor.Instance.Add(Open, 0),
            _ => Refuse(onNavigationCompleted));

        // The screen is pushed only once the referral state is known; otherwise the request is
        // refused.
        void Open() => InviterManager.Instance.GetReferralState(
            isKnown =>
            {
                if (isKnown)
                    TryToPushScene(
                        ScenePaths.kFriendInviterScreen,
                        () => InvokeUtils.ProtectedInvoke(onNavigationCompleted, true),
                        () => Refuse(onNavigationCompleted),
                        ignoreIfAlreadyInStack: true);
                else
                    Refuse(onNavigationCompleted);
            },
            forceUpdate: false);
    }
}
