/*
 * Requests the player's gift cards and opens their list when the answer arrives. The delegate is
 * set before the request is sent, because the controller calls whichever one is set when the
 * answer comes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the list of the player's gift cards.</summary>
public sealed class AmazonIncentivesButtonCell : Component
{
    public void OnButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        AmazonIncentivesHttpController.Instance.GetRewardsDelegate = ShowRewards;
        AmazonIncentivesHttpController.Instance.GetAmazonIncentivesRewards();
    }

    private static void ShowRewards(GetAmazonIncentivesRewardsResponse? response)
    {
        // Null means that the request failed, and then no window opens.
        if (response is not null)
            SceneManager.Instance.ForcePushScene(
                ScenePaths.kAmazonMomentsModal,
                scene => scene.Find<AmazonIncentivesRewardsCollectModal>()!.Populate(response.Rewards));
    }
}
