/*
 * Shows one guest's card in one venue as open with stamps, locked by story progress, or locked
 * until enough hearts are earned. Populate caches its arguments and picks the state, and each path
 * ends in ShowContent, which switches the two content objects and the background. A press looks
 * the levels up again from player data, then either posts the event that opens the large card or
 * explains the obstacle in a bubble. While enabled, the slot also listens for new stamps and
 * animates the ones that match its guest and venue.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loyalty card of a guest in one venue: the stamps, or how to get the card.</summary>
public sealed class NewCharacterLibraryVenueLoyaltySlot : Component
{
    /// <summary>Name of the card's button while a stamp can be bought, for tutorials.</summary>
    public const string CardWithOffer = "Card with a stamp for sale";

    [Authored] internal Label m_VenueTitleUnlocked, m_VenueTitleLocked;

    /// <summary>Indexed by number of stamps. The last one is used for all higher numbers.</summary>
    [Authored] internal SceneObject[] m_Backgrounds = [];

    [Authored] internal NewCharacterLibraryLoyaltyProgressBar m_ProgressBar;
    [Authored] internal SceneObject m_unlockedContent, m_lockedContent;
    [Authored] internal Label m_RequiredHeartsText;
    [Authored] internal Animator m_Animator;

    /// <summary>Fills the icon's background with each heart.</summary>
    [Authored] internal CanvasTransform m_HeartFillMask;

    /// <summary>
    /// Its size is the full extent from which ShowMissingHearts scales the fill mask.
    /// </summary>
    [Authored] internal CanvasTransform m_VenueIconBg;
    [Authored] internal Image m_VenueIcon;
    [Authored] internal VenueIconsConfig m_VenueIconsConfig;

    private Character? m_CachedConfig;
    private CharacterData? m_CachedData;
    private Venue? m_CachedVenue;
    /// <summary>
    /// True just while hearts are missing; OnSlotPressed then ignores presses. A slot locked by
    /// story progress leaves it false and can still explain itself.
    /// </summary>
    private bool m_HeartLocked;

    private static StringManager Texts => StringManager.Instance;

    public void Populate(Venue venue, Character characterConfig, CharacterData cData)
    {
        (m_CachedVenue, m_CachedConfig, m_CachedData) = (venue, characterConfig, cData);
        if (m_VenueIconsConfig.HasVenueIcon(venue.id))
            m_VenueIcon.Sprite = m_VenueIconsConfig.GetVenueIcon(venue.id);
        CharacterDataUtils.GetCharacterLoyaltyUpgradeLevels(
            characterConfig, venue, PlayerDataController.Instance.GetVenueProgress(venue.id), out var current, out _);
        // Level 1 is the default without a stamp, so level 2 is the first upgrade to reach.
        var first = CharacterDataUtils.GetCharacterLoyaltyUpgradeLevel(characterConfig, venue, 2);
        // If there is no level 2 upgrade, earned is 0 and needed is −1, which leads to the last
        // branch below unless a current level exists.
        var earned = first is null ? 0 : cData.GetHeartsInVenue(venue.id);
        var needed = first?.heartsToUnlock ?? -1;
        // The order matters. A guest with a current level keeps the stamps whatever else is
        // locked, and a story lock is reported before missing hearts. With 30 of 50 hearts, a
        // locked place shows its opening text and an open one shows the heart count.
        if (current is not null)
            ShowStamps(venue, characterConfig, cData);
        else if (first is not null && !LevelSelectionController.IsFiniteLevelUnlocked(first.UnlockPath))
            ShowLocked(venue, isHeartLocked: false, GetOpeningText(venue, first));
        else if (first is not null && earned >= needed)
            ShowStamps(venue, characterConfig, cData);
        else
            ShowMissingHearts(venue, earned, needed);
    }

    public void OnSlotPressed()
    {
        // Also ignores presses before Populate has supplied the cached values.
        if (m_HeartLocked || m_CachedVenue is not { } venue || m_CachedConfig is not { } config
            || m_CachedData is not { } data)
            return;
        CharacterDataUtils.GetCharacterLoyaltyUpgradeLevels(
            config, venue, PlayerDataController.Instance.GetVenueProgress(venue.id), out var current, out var next);
        var isLevelTooLow = next is not null && data.Level < next.characterLevelRequired;
        // The level 2 upgrade stands in when neither level is found, so that its story lock can be
        // checked. On a full card the target stays null, both checks below are false, and the card
        // opens.
        var target = next
            ?? (current is null ? CharacterDataUtils.GetCharacterLoyaltyUpgradeLevel(config, venue, 2) : null);
        var isPlaceLocked = target is not null && !LevelSelectionController.IsFiniteLevelUnlocked(target.UnlockPath);
        // Either condition implies a target: a low level needs next, and a locked place needs
        // target itself.
        if (isLevelTooLow || isPlaceLocked)
            Explain(venue, config, target!, isPlaceLocked);
        else
            CharacterLibraryLoyaltyCardEnabledEvent.Post(true, config, data, venue, null);
    }

    /// <summary>
    /// Builds the tip from the two labels that ShowLocked fills, so it repeats the reason now on
    /// the slot.
    /// </summary>
    public void OnLockedSlotPressed() => CharacterLibraryLoyaltyTipsDisplayEvent.Post(
        true, $"<b>{m_VenueTitleLocked.Text}</b>\n{m_RequiredHeartsText.Text}");

    protected override void Enabled()
    {
        GameEventManager.AddObserver<NewLoyaltyStampAcquiredEvent>(OnStampAcquired);
        DismissAllMessageBubblesEvent.Post();
    }

    protected override void Disabled() =>
        GameEventManager.RemoveObserver<NewLoyaltyStampAcquiredEvent>(OnStampAcquired);

    /// <summary>
    /// If the venue itself is open, names the story level still needed. Otherwise a restaurant row
    /// venue whose minimum the player's highest story level has passed gets the general venue text,
    /// and the remaining cases get a description of how the venue opens.
    /// </summary>
    private static string GetOpeningText(Venue venue, CharacterVenueUpgrade first)
    {
        if (LevelSelectionController.IsVenueUnlocked(venue.id))
            return Texts.GetString(
                "CharacterLibraryVenueLoyaltySlot:VCLNeededToUnlock", [LevelNames.GetNameInSentence(first.UnlockPath)]);
        return venue.isRestaurantRow && VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path
            > EpisodeLevelUtils.GetMinVCLForEpisodeVenue(venue.id)
                ? Texts.GetString("CharacterLibraryVenueLoyaltySlot:VenueNeededToUnlock")
                : OpeningUtils.DescribeVenue(venue.id);
    }

    private void ShowStamps(Venue venue, Character config, CharacterData data)
    {
        ShowContent(isOpen: true, LoyaltyUtils.GetLevel(config.id, venue.id));
        m_ProgressBar.Populate(config, data, venue);
        // HasStampForSale looks at which stamps are active, so the progress bar has to be
        // populated first.
        m_unlockedContent.Name = m_ProgressBar.HasStampForSale ? CardWithOffer : "Open";
        m_VenueTitleUnlocked.Localize(venue.locIdName);
        SceneNodeView.SetActive(m_HeartFillMask, false);
    }

    private void ShowMissingHearts(Venue venue, int earned, int needed)
    {
        ShowLocked(venue, isHeartLocked: true, Texts.GetString(
            "CharacterLibraryVenueLoyaltySlot:HeartsNeededToUnlock", earned, needed));
        // The cast prevents integer division, which would give 0 for any partial count. With 30 of
        // 40 hearts the share is 0.75, so the mask has full width and three quarters of the
        // background's height. A needed value of zero or less gives 0 without dividing.
        var share = needed > 0 ? Math.Clamp((float)earned / needed, 0, 1) : 0;
        m_HeartFillMask.Size = m_VenueIconBg.Size * new Vector2(1, share);
    }

    private void ShowLocked(Venue venue, bool isHeartLocked, string reason)
    {
        ShowContent(isOpen: false, 1);
        // Has to follow ShowContent, which resets the flag to false.
        m_HeartLocked = isHeartLocked;
        m_VenueTitleLocked.Localize(venue.locIdName);
        m_RequiredHeartsText.Text = reason;
        SceneNodeView.SetActive(m_HeartFillMask, isHeartLocked);
    }

    private void ShowContent(bool isOpen, int level)
    {
        m_HeartLocked = false;
        GameObjectUtils.LazySetActive(m_unlockedContent, isOpen);
        GameObjectUtils.LazySetActive(m_lockedContent, !isOpen);
        LoyaltyUtils.ShowForLevel(m_Backgrounds, level);
    }

    private void Explain(Venue venue, Character config, CharacterVenueUpgrade target, bool isPlaceLocked)
    {
        var pool = SceneObject.FindAbove<MessageBubblePool>();
        // Stamp lists start at level 1, so level 2 is at index 1. The stamp serves just as a
        // position and need not be active.
        var anchor = m_ProgressBar.GetAttachPoint(target.level - 1);
        var bubble = pool == null || anchor == null ? null : pool.GetBubbleFromPool();
        // Without a pool above this object, a stamp at that index or a free bubble, the press has
        // no visible effect.
        if (bubble == null)
            return;
        bubble.Transform.Position = anchor!.Transform.Position;
        // The first matching reason wins: an active event chapter, then the story lock, then the
        // guest's level.
        bubble.DisplayMessage(
            LTEventUtils.IsActiveEventChapter(venue.id, target.UnlockChapterId)
                ? Texts.GetString("CharacterLibrarySlot:Locked")
                : isPlaceLocked
                    ? Texts.GetString(
                        "CharacterLibraryVenueLoyaltySlot:BubbleMessage:VCLLocked",
                        [LevelNames.GetNameInSentence(target.UnlockPath)])
                    : Texts.GetString(
                        "CharacterLibraryVenueLoyaltySlot:BubbleMessage:LevelLocked",
                        [Texts.GetName(config), StringUtils.FormatNumber(target.characterLevelRequired)]));
        SceneObject.SiblingIndex = int.MaxValue;
    }

    private void OnStampAcquired(GameEvent e)
    {
        var news = (NewLoyaltyStampAcquiredEvent)e;
        // Other slots receive the same event, so both guest and venue must match; a slot not yet
        // populated has null ids and matches neither. Numbers 2 to 5 have a clip, such as
        // stamp_3_acquired for 3.
        if (news.Character.id == m_CachedConfig?.id && news.VenueId == m_CachedVenue?.id
            && news.StampNumber is >= 2 and <= 5)
            m_Animator.Play($"stamp_{news.StampNumber}_acquired");
    }
}
