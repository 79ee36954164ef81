namespace Marrowick.Game;

/// <remarks>Ways to and from the wheels.</remarks>
public static partial class GGWUtils
{
    /// <summary>By this name the store knows what the player lacks money for.</summary>
    internal const string ItemInStore = "ggw_spin";

    internal const string CostDivider = "  ";

    private const float SecondsBeforeTutorial = 3;

    /// <param name="ggwReward">Shows the prizes for tokens of this kind, instead of the wheels.</param>
    public static void OpenGGWTabs(GGWReward? ggwReward = null)
    {
        if (IsFeatureAvailable())
            GGWTabsView.Open(ggwReward);
    }

    /// <summary>The player can take part in one now.</summary>
    public static bool IsVVEActive() => FindVVE() is not null;

    public static void GoToVVE() => DeepLinkHelper.NavigateToMapAndRemovePopups(static isOnMap =>
    {
        if (isOnMap && FindVVE() is { } instance)
            LTEventUtils.OpenVVENoCheck(instance);
    });

    /// <summary>Only for whoever has not seen it.</summary>
    /// <returns>Whether it is shown; otherwise nobody hears of its end.</returns>
    public static bool OpenIntroModal(Action? onDone)
    {
        if (ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.GGW_Intro, 0))
            return false;
        GGWIntroOutroModal.Show(onDone);
        return true;
    }

    public static void MarkShown() => GGWIntroOutroModal.MarkShown();

    public static bool IsGGWIntroTutorialCompleted() =>
        TutorialManager.Instance.GetTutorialTrigger(TutorialUtils.TutorialName_GGWEvent) == TutorialTrigger.Empty;

    /// <summary>Lets the tutorial about the wheel come up in town, after all else that waits there.</summary>
    public static void TriggerTutorial()
    {
        if (MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.TriggerGGWTutorial))
            return;
        MapContentQueue.TryEnqueue(new MapQContent_GGWTriggerTutorial(
            TutorialManager.Instance.GetTutorialTrigger(TutorialUtils.TutorialName_GGWEvent),
            TutorialUtils.TutorialName_GGWEvent,
            [GGWManager.AssetRequirements],
            showAtQueueEnd: true,
            SecondsBeforeTutorial));
    }

    /// <summary>To where the player can put on or put up what he has got.</summary>
    public static void RedirectToOtherUI(ItemQuantity itemQuantity)
    {
        var (config, id) = (StaticConfigController.Instance, itemQuantity.refId);
        switch (itemQuantity.type)
        {
            case AwardableItemType.MapItem when config.GetMapItemById(id)?.mapItemGroup is { } group:
                DeepLinkHelper.NavigateFromMapToMapItemSelectionUI(group.id, refreshQuestsOnSelectionSuccess: false);
                break;
            case AwardableItemType.AvatarItem when config.GetAvatarItemById(id) is { } item:
                DeepLinkHelper.NavigateToAvatarUI(isAvatarItem: true, avatarItemCategory: item.categoryType);
                break;
            case AwardableItemType.CharacterSkin when config.GetCharacterSkinById(id) is { } skin:
                DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
                {
                    if (isOnMap)
                        DeepLinkHelper.NavigateFromMapToCharacterLibraryUI(characterId: skin.characterId);
                });
                break;
        }
    }

    private static LTEventInstance? FindVVE() => LTEventManager.IsVVEFeatureAvailable()
        ? LTEventUtils.GetFirstUnlockedActiveEventInstWithType(LTEventType.vve)
        : null;
}
