/*
 * Chains callbacks: it requests the referral state, collects the reward at index 0 if the state is
 * there, pushes the reward modal on success, and lets Fill put an item into the modal's canvas.
 */
namespace Marrowick.Game;

public sealed partial class MapCheatsController
{
    /// <summary>Collects the reward for the first friend and shows it. Ends silently after a failure.</summary>
    public void TestCollectInstallReward()
    {
        var inviter = InviterManager.Instance;
        inviter.GetReferralState(
            isThere =>
            {
                if (isThere)
                    inviter.CollectInstallReward(0, Show);
            },
            forceUpdate: true);

        static void Show(ItemQuantity[]? rewards, bool succeeded)
        {
            if (succeeded)
                OrbanitCanvas.Push(ScenePaths.kInviteFriendCollectRewardModal, (_, canvas) => Fill(canvas, rewards));
        }
    }

    private static void Fill(OrbanitCanvas? canvas, ItemQuantity[]? rewards)
    {
        var node = canvas == null ? null : canvas.GetCanvasElement("reward_node");
        var display = node == null ? null : node.GetComponent<ItemDisplay>();
        // The list pattern fails for null and for an empty array, so the display is then left
        // alone. Rewards after the first are not shown.
        if (display != null && rewards is [var first, ..])
            display.Populate(first, null, "");
    }
}
