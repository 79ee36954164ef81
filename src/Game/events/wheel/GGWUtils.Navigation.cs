namespace Marrowick.Game;

/// <remarks>Opens the wheels and other screens from there.</remarks>
public static partial class GGWUtils
{
    /// <summary>Name of the spins in the store.</summary>
    internal const string ItemInStore = "ggw_spin";

    internal const string CostDivider = "  ";

    private const float SecondsBeforeTutorial = 3;

    /// <summary>Whether the player has come from the venue event, and returns there afterwards.</summary>
    internal static bool ReturnsToVVE
    {
        get => GameState.Of<WayBack>().LeadsToVVE;
        set => GameState.Of<WayBack>().LeadsToVVE = value;
    }

    /// <param name="ggwReward">Opens the prizes for this kind of tokens instead of the wheels.</param>
    public static void OpenGGWTabs(GGWReward? ggwReward = null)
    {
        if (IsFeatureAvailable())
            GGWTabsView.Open(ggwReward);
    }

    /// <summary>Returns true when the player can take part in a venue event.</summary>
    public static bool IsVVEActive() => FindVVE() is not null;

    /// <summary>Returns whether a venue event is on that the player has not opened. It comes first.</summary>
    internal static bool IsVVENew() =>
        FindVVE() is { } instance && VVEEventHomeModal.ShouldShowVVEIntroOutroModalPriorToHomeModal(instance);

    /// <summary>Returns to the venue event from the town if the player has come to the wheels from there.</summary>
    internal static void ReturnToVVE()
    {
        var returns = ReturnsToVVE;
        ReturnsToVVE = false;
        if (!returns || FindVVE() is not { } instance)
            return;
        SceneManager.Instance.ExpectRequested();
        LTEventUtils.SelectAndQueueVVEEventOpenOnMap(instance, null, comingFromMap: false);
    }

    public static void GoToVVE() => DeepLinkHelper.NavigateToMapAndRemovePopups(static isOnMap =>
    {
        ReturnsToVVE = false;
        if (!isOnMap || FindVVE() is not { } instance)
            return;
        SceneManager.Instance.ExpectRequested();
        LTEventUtils.OpenVVENoCheck(instance);
    });

    /// <summary>Only opens when the player has not seen it.</summary>
    /// <returns>False when it is not shown; the callback is not called then.</returns>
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

    /// <summary>Queues the tutorial about the wheel after all other popups in town.</summary>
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

    /// <summary>Opens the screen where the item can be worn or placed.</summary>
    public static void RedirectToOtherUI(ItemQuantity itemQuantity)
    {
        ReturnsToVVE = false;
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

    private sealed class WayBack
    {
        public bool LeadsToVVE;
    }
}
