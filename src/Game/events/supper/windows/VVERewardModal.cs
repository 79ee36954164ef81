/*
 * Presents one reward and reports back twice: onLoaded when the window is filled or has failed to
 * open, onComplete once it has been popped. Populate sets picture, note and name, and for clothes
 * also sends the request to put them on. While that request runs, a tap is only remembered;
 * SetEquipping then repeats it when the answer arrives. After a failed opening only onLoaded is
 * called, so the caller has to carry on from there.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a visible reward: a building in town, or clothes, which are put on at once.</summary>
public sealed class VVERewardModal : Component
{
    [Authored] internal AsyncImageLAF rewardImage;
    [Authored] internal Label itemName;

    /// <summary>Says where to find clothes.</summary>
    [Authored] internal Label m_Note;

    private Action? m_OnCompleteAction;
    /// <summary>
    /// Set once and never cleared, so further taps cannot pop the scene a second time.
    /// </summary>
    private bool m_IsLeaving;
    private bool m_IsEquipping;

    /// <summary>Whether the player has clicked while the server was asked.</summary>
    private bool m_LeavesWhenEquipped;

    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <param name="onLoaded">Called with whether the window is open.</param>
    /// <param name="onComplete">Called when the window is gone.</param>
    public static void Open(ItemQuantity reward, Action<bool> onLoaded, Action onComplete) =>
        SceneUtils.PushAndFill<VVERewardModal>(
            ScenePaths.kVVERewardModal,
            modal =>
            {
                modal.m_OnCompleteAction = onComplete;
                modal.Populate(reward);
                // Comes last, so the caller hears of success only when the window has its content.
                onLoaded(true);
            },
            () => onLoaded(false));

    /// <summary>Returns whether the reward has something to show.</summary>
    public static bool CanShow(ItemQuantity item) => item.type switch
    {
        AwardableItemType.MapItem => Config.GetMapItemById(item.refId) is not null,
        AwardableItemType.AvatarItem => Config.GetAvatarItemById(item.refId) is not null,
        AwardableItemType.CharacterSkin => Config.GetCharacterSkinById(item.refId) is not null,
        _ => false,
    };

    public void OnTapToContinueClicked()
    {
        // Remembers a tap made during the request. When SetEquipping calls this again,
        // m_IsEquipping is already false, so the same line clears the note and the window leaves.
        m_LeavesWhenEquipped = m_IsEquipping;
        if (m_IsLeaving || m_IsEquipping)
            return;
        m_IsLeaving = true;
        SceneManager.Instance.PopScene(
            SceneObject.Scene, allowWhenTransitioning: true, _ => InvokeUtils.ProtectedInvoke(m_OnCompleteAction));
    }

    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnTapToContinueClicked, popActionOnBackButtonPressed: false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnTapToContinueClicked);

    private void Populate(ItemQuantity reward)
    {
        rewardImage.SetSpriteAsync(reward.GetAssetInfo());
        m_Note.Text = RewardsModal.FindNote(reward) is { } note ? StringManager.Instance.GetString(note) : "";
        // A type or id without a case here keeps the picture and note but gets no name or layout;
        // CanShow lets callers rule that out beforehand.
        switch (reward.type)
        {
            case AwardableItemType.MapItem when Config.GetMapItemById(reward.refId) is { } item:
                Show(reward.type, item.name, item.GetNameLocId());
                break;
            case AwardableItemType.AvatarItem when Config.GetAvatarItemById(reward.refId) is { } item:
                Show(reward.type, item.name, item.locIdName);
                // Must precede the request: if its callback ran at once, setting the flag
                // afterwards would block leaving for good.
                SetEquipping(true);
                // The callback ignores the result, so a failed request releases the window as
                // well.
                AvatarHttpController.Instance.IssueAvatarUpdateRequest([item.id], (_, _) => SetEquipping(false));
                break;
            case AwardableItemType.CharacterSkin when Config.GetCharacterSkinById(reward.refId) is { } skin:
                Show(reward.type, skin.name, $"CharacterSkinName_{skin.name}");
                SetEquipping(true);
                CharacterHttpController.Instance.IssueEquipSkinRequest(
                    skin.characterId, skin.id, (_, _) => SetEquipping(false));
                // Marked on showing, without waiting for the server's answer.
                LocalSaveManager.Instance.MarkCharacterSkinIdAsViewed(skin.id);
                break;
        }
    }

    private void Show(AwardableItemType type, string name, string nameId)
    {
        itemName.Localize(nameId);
        // The asset is named after type and trimmed name: a MapItem called "Fountain " is looked
        // up as "MapItem_Fountain". Having none is normal, hence the silent failure, and the image
        // then keeps its authored layout.
        var place = DLCController.Instance.AssetLoader.LoadImmediately<VVERewardItemAsset>(
            new AssetPath(VVELevelSelectNode.UIBundle, $"{type}_{name.Trim()}"), instantiateIfPrefab: false, failSilently: true);
        if (place == null)
            return;
        // The scale replaces the authored one, whereas the offset is added to the authored
        // position.
        rewardImage.Transform.LocalScale = place.scale;
        rewardImage.Transform.LocalPosition += place.positionOffset;
    }

    /// <summary>The window stays until the server has answered.</summary>
    private void SetEquipping(bool isEquipping)
    {
        m_IsEquipping = isEquipping;
        if (!isEquipping && m_LeavesWhenEquipped && Live.Exists(this))
            OnTapToContinueClicked();
    }
}
