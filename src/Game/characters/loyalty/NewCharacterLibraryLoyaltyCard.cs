/*
 * Fills a two-sided loyalty card from a guest, their data and a venue. Populate stores the context
 * and source cell, then fills the front, and in the store context the back as well. Both sides
 * look up the current and next upgrade through FindLevels, and a null on either side of that pair
 * decides which controls and texts appear. The stored context also changes the front, so it has to
 * be set before PopulateFront runs. Enabling the card plays its intro and registers the Android
 * back button, and disabling it removes that registration. Closing is requested by posting an
 * event.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Loyalty card of a guest in a venue, with the effect of the next stamp. In the store, its back shows the guest when
/// the stamp requires a higher guest level.
/// </summary>
public sealed partial class NewCharacterLibraryLoyaltyCard : Component
{
    /// <summary>
    /// Sound names are appended directly, so the trailing slash is part of the path.
    /// </summary>
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal Image m_CharacterIcon;
    [Authored] internal Label m_CharacterLevelText;
    [Authored] internal NewCharacterLibraryLoyaltyProgressBar m_ProgressBar;
    [Authored] internal Button m_UpgradeButton;
    /// <summary>
    /// Also carries the message for a stamp locked by story progress, not just the one for a low
    /// guest level.
    /// </summary>
    [Authored] internal Label m_CharacterLevelTooLowText;
    [Authored] internal SceneObject m_MaxLoyaltyObject;
    [Authored] internal PriceDisplay m_UpgradePriceDisplay;
    [Authored] internal Label m_Title;
    [Authored] internal Label? m_TitleBack;
    [Authored] internal Button? m_TurnBackButton;

    /// <summary>On the back. Says what the next guest level allows here.</summary>
    [Authored] internal Label? m_NextStampText;

    [Authored] internal Label m_NextHeartUpgradeStatusText, m_NextHappinessUpgradeStatusText;

    /// <summary>Hidden when more hearts would bring nothing.</summary>
    [Authored] internal SceneObject m_HeartStatus;

    [Authored] internal NewCharacterLibraryCharacterView? m_CharacterView;
    [Authored] internal NewCharacterLibraryLevelUpGroup? m_LevelUpGroup;
    [Authored] internal Image m_VenueIcon;
    [Authored] internal Image? m_VenueArt;
    [Authored] internal VenueIconsConfig m_VenueIconsConfig;
    [Authored] internal VenueIconsConfig? m_VenueArtConfig;
    [Authored] internal Button m_FlipCardButton;
    [Authored] internal Label m_FlipCardButtonText;

    /// <summary>Indexed by number of stamps. The last one is used for all higher numbers.</summary>
    [Authored] internal SceneObject[] m_Frames = [];

    [Authored] internal Animator m_Animator;

    /// <summary>
    /// Read by ShowWayOn and ShowStats. Until Populate has run it is kCharacterLibrary, the enum's
    /// zero value, so a direct call to PopulateFront uses the library layout.
    /// </summary>
    private LoyaltyCardContext m_CurrentContext;
    /// <summary>
    /// Handed back with the event that OnCloseButtonPressed posts.
    /// </summary>
    private AVenueStoreUpgradeCell? m_SourceCell;
    private Character? m_CachedConfig;
    private CharacterData? m_CachedData;
    private Venue? m_CachedVenue;

    public enum LoyaltyCardContext
    {
        kCharacterLibrary = 0,
        kVenueStore = 1,
    }

    private static StringManager Texts => StringManager.Instance;

    /// <param name="sourceCell">Cell of the store; null in the library.</param>
    public void Populate(
        LoyaltyCardContext context, Character? character, CharacterData? data, Venue? venue,
        AVenueStoreUpgradeCell? sourceCell)
    {
        (m_CurrentContext, m_SourceCell) = (context, sourceCell);
        (m_CachedConfig, m_CachedData, m_CachedVenue) = (character, data, venue);
        // With any of the three missing, the new context and source cell are already stored, but
        // the visible content stays as it was.
        if (character is null || data is null || venue is null)
            return;
        PopulateFront(character, data, venue);
        if (context == LoyaltyCardContext.kVenueStore)
            PopulateBack(character, data, venue);
    }

    /// <summary>
    /// Uses the context stored by the last Populate to choose between the flip button and the text
    /// for a low guest level.
    /// </summary>
    public void PopulateFront(Character config, CharacterData cData, Venue venue)
    {
        // Without a portrait the icon keeps its present image.
        if (CharacterDataUtils.GetPortrait(config) is { } icon)
            StoreUIUtils.LoadImageFromBundle(m_CharacterIcon, icon.bundle, icon.name);
        m_CharacterLevelText.Localize("ProgressModal:CharacterLibrarySlot:Level", cData.Level);
        m_ProgressBar.Populate(config, cData, venue);
        LoyaltyUtils.ShowForLevel(m_Frames, LoyaltyUtils.GetLevel(config.id, venue.id));
        var (current, next) = FindLevels(config, venue);
        ShowWayOn(config, cData, current, next);
        m_Title.Localize(venue.locIdName);
        ShowStats(config, current, next);
        Show(m_VenueIcon, m_VenueIconsConfig, venue);
        Show(m_VenueArt, m_VenueArtConfig, venue);
    }

    /// <summary>
    /// The views tested for null here are optional, so a layout without them still fills the rest
    /// of the back.
    /// </summary>
    public void PopulateBack(Character config, CharacterData cData, Venue venue)
    {
        if (m_CharacterView != null)
            m_CharacterView.Populate(config, cData, skinOverrideId: -1, isLockedSkin: false);
        if (m_LevelUpGroup != null)
            m_LevelUpGroup.Populate(config, cData);
        // Undoes ShowGuestOnly, which hides this button, in case the same card is used again for a
        // venue.
        SceneNodeView.SetActive(m_TurnBackButton, true);
        var (current, next) = FindLevels(config, venue);
        // Empty unless the guest's level falls short: at level 4 with 5 required the title names
        // the guest and 5, and at level 5 it is blank.
        if (m_TitleBack != null)
            m_TitleBack.Text = next is not null && cData.Level < next.characterLevelRequired ? GetLevelText(config, next) : "";
        // Shown if exactly one more guest level opens the next stamp and FindObstacle finds
        // nothing else in the way at that level. At level 4, a requirement of 5 can show it and 6
        // can't. A null next fails the comparison, so FindObstacle isn't called for it.
        SceneNodeView.SetActive(
            m_NextStampText,
            next?.characterLevelRequired == cData.Level + 1
                && FindObstacle(config, cData, venue, current, next, cData.Level + 1) is null);
    }

    /// <summary>Opens the card at its back, for a guest who can rise now.</summary>
    internal void ShowGuestOnly(CharacterData data)
    {
        // Announces the level the guest would rise to, so data at level 4 gives 5.
        if (m_TitleBack != null)
            m_TitleBack.Text = Texts.GetString("CharacterLibraryLoyaltyCard:GuestLevel", data.Level + 1);
        SceneNodeView.SetActive(m_TurnBackButton, false);
        // Enabled requests the loyalty_card_intro clip, so call this after the card is enabled, or
        // that clip is requested last. Going through PlayAnimation leaves out the transition
        // sound.
        PlayAnimation("loyalty_card_intro_back");
    }

    public void OnCloseButtonPressed()
    {
        // The false asks for the card to be closed; guest, data and venue aren't needed for that
        // and are null.
        CharacterLibraryLoyaltyCardEnabledEvent.Post(false, null, null, null, m_SourceCell);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss");
    }

    public void OnFlipCardButtonPressed() => FlipToBack();

    public void OnBackButtonPressed() => FlipToFront();

    public void FlipToBack() => Flip("loyalty_card_flip_to_back");

    public void FlipToFront() => Flip("loyalty_card_flip_to_front");

    public void PlayAnimation(string clip) => m_Animator.Play(clip);

    protected override void Enabled()
    {
        // Goes through Flip so that the intro gets the transition sound too.
        Flip("loyalty_card_intro");
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(
            OnCloseButtonPressed, popActionOnBackButtonPressed: true);
    }

    /// <summary>
    /// Must name the same method that Enabled registered, or the back button would keep calling a
    /// disabled card.
    /// </summary>
    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    /// <summary>
    /// Either part can be null. Next is null and current is not when the last stamp is reached;
    /// with both null there is no upgrade to show, and ShowStats leaves its labels alone.
    /// </summary>
    private static (CharacterVenueUpgrade? Current, CharacterVenueUpgrade? Next) FindLevels(
        Character config, Venue venue)
    {
        CharacterDataUtils.GetCharacterLoyaltyUpgradeLevels(
            config, venue, PlayerDataController.Instance.GetVenueProgress(venue.id), out var current, out var next);
        return (current, next);
    }

    private static string GetLevelText(Character config, CharacterVenueUpgrade next) => Texts.GetString(
        "CharacterLibraryLoyaltyCard:UpgradeNeedToLevelUp",
        [Texts.GetName(config), StringUtils.FormatNumber(next.characterLevelRequired)]);

    /// <summary>
    /// Leaves the sprite untouched when the image, the config or the venue's entry is missing, so
    /// optional fields can be passed directly.
    /// </summary>
    private static void Show(Image? image, VenueIconsConfig? pictures, Venue venue)
    {
        if (image != null && pictures != null && pictures.HasVenueIcon(venue.id))
            image.Sprite = pictures.GetVenueIcon(venue.id);
    }

    private void Flip(string clip)
    {
        PlayAnimation(clip);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_transition");
    }

    /// <summary>Shows the price or another requirement of the next stamp.</summary>
    private void ShowWayOn(
        Character config, CharacterData data, CharacterVenueUpgrade? current, CharacterVenueUpgrade? next)
    {
        // A locked story level takes precedence over a low guest level, so at most one of isLocked
        // and isTooLow is true. Both are false when next is null.
        var isLocked = next is not null && !LevelSelectionController.IsFiniteLevelUnlocked(next.UnlockPath);
        var isTooLow = !isLocked && next is not null && data.Level < next.characterLevelRequired;
        var isInStore = m_CurrentContext == LoyaltyCardContext.kVenueStore;
        SceneNodeView.SetActive(m_UpgradeButton, next is not null && !isLocked && !isTooLow);
        // The && binds first: a story lock shows this text in both contexts, a low level just
        // outside the store. In the store the flip button takes its place and leads to the back.
        SceneNodeView.SetActive(m_CharacterLevelTooLowText, isLocked || isTooLow && !isInStore);
        // Needs a current level as well, since a guest with neither level hasn't completed
        // anything here.
        GameObjectUtils.LazySetActive(m_MaxLoyaltyObject, next is null && current is not null);
        SceneNodeView.SetActive(m_FlipCardButton, isTooLow && isInStore);
        if (next is null)
            return;
        m_UpgradePriceDisplay.SetItemQuantity(next.cost, "  ");
        // Set for any next stamp, then replaced below if the story lock is the real obstacle.
        m_CharacterLevelTooLowText.Text = GetLevelText(config, next);
        if (m_FlipCardButtonText != null)
            m_FlipCardButtonText.Localize("CharacterLibraryLoyaltyCard:ToGuestLevel", next.characterLevelRequired);
        if (isLocked)
            m_CharacterLevelTooLowText.Text = Texts.GetString(
                "CharacterLibraryVenueLoyaltySlot:VCLNeededToUnlock", [LevelNames.GetNameInSentence(next.UnlockPath)]);
    }

    private void ShowStats(Character config, CharacterVenueUpgrade? current, CharacterVenueUpgrade? next)
    {
        if (current is null && next is null)
            return;
        // Before the first stamp the guest's base values stand in. With base hearts of 2 and 3 at
        // the next level, the label compares 2 with 3.
        var (hearts, mood) = (
            current?.heartsDropped ?? config.heartsDropped, current?.initialHappiness ?? config.initialMood);
        m_HeartStatus.IsActive =
            LoyaltyUtils.AreHeartsUseful(config, m_CurrentContext == LoyaltyCardContext.kVenueStore);
        // After the last stamp there is nothing to compare with, so just the present value is
        // formatted.
        m_NextHeartUpgradeStatusText.Text = next is null
            ? StoreUIUtils.FormatHeartDetail(hearts)
            : StoreUIUtils.FormatHeartUpgradeDetail(hearts, next.heartsDropped);
        m_NextHappinessUpgradeStatusText.Text = next is null
            ? StoreUIUtils.FormatHappinessDetail(mood)
            : StoreUIUtils.FormatHappinessUpgradeDetail(mood, next.initialHappiness, "icon_happiness");
    }
}
