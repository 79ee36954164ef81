/*
 * Handles the taps on the row's three buttons. Wearing and taking off change the shared wardrobe
 * first and then go through TellOfChange, which updates the slots, this row and the other rows.
 * Collecting a reward is asynchronous: m_IsCollecting is held from the tap until the server's
 * answer arrives.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class AvatarSetListItem
{
    public void OnEquipSetButtonTapped()
    {
        // Takes the items from the row's slots, not from the set, because the slots hold the
        // assets. A slot without an item or asset is left out.
        AvatarEquipManager.Instance.ChangeInto(
            from slot in SceneObject.FindAllBelow<AvatarItemSlotRegular>(withInactive: true)
            let item = slot.GetAvatarItemConfig()
            let asset = slot.GetAvatarItemAsset()
            where item != null && asset != null
            select (item.id, asset));
        TellOfChange(isWorn: true, "wear_button");
    }

    public void OnUnequipSetButtonTapped()
    {
        AvatarEquipManager.Instance.ChangeBack(m_AvatarSet?.avatarItems.Select(static item => item.id) ?? []);
        TellOfChange(isWorn: false, "take_off_button");
    }

    public void OnRewardButtonTapped()
    {
        if (m_AvatarSet is not { } set || m_IsCollecting)
            return;
        // Set before Refresh, which then disables the button; a second tap returns above.
        m_IsCollecting = true;
        AvatarHttpController.Instance.IssueAvatarSetRewardCollectRequest(set.id, SetRewardCollectRequestDelegate);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
        Refresh();
    }

    private void TellOfChange(bool isWorn, string sound)
    {
        if (m_AvatarSet is not { } set)
            return;
        RefreshAllAvatarItemSlots.Post();
        Refresh();
        // This row is already refreshed, and OnSetEquipChanged skips the row whose set is in the
        // event.
        AvatarSetEquippedEvent.Post(set, isWorn);
        AudioManager.Instance.PlaySound(Sounds + sound);
    }

    private void SetRewardCollectRequestDelegate(bool succeeded, AvatarClosetRewardCollectResponse? response)
    {
        m_IsCollecting = false;
        if (!Live.Exists(this) || m_AvatarSet is not { } set)
            return;
        // The returned closet state decides, not the success flag, which only selects the text of
        // the log entry.
        if (response?.ClosetState?.WasSetRewardCollected(set.id) == true)
        {
            // The row gives the reason. A window with one takes no click for the next button until it has been read.
            SceneUtils.DisplayPigOrRewardsModal(
                RewardManager.Instance.GetRewardSync(set.rewardId), response.Rewards, null);
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_3");
        }
        else
        {
            DebugUtils.LogError(succeeded
                ? $"Reward collection succeeded but reward not collected for avatar: {set.name}!"
                : $"Failed to collect set collection reward for avatar: {set.name}.");
        }
        Refresh();
    }
}
