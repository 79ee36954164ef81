/*
 * Buys the next loyalty stamp for the guest on the card. A press sets m_IsUpgrading and goes
 * through Upgrade, which may be postponed, to TryPerformUpgrade. That checks the requirements,
 * then the price, and lets Send issue the request. The result comes back through onComplete, which
 * releases the flag and calls OnUpgraded to refresh or close the card. The cached guest, data and
 * venue must be set by Populate before a stamp can be bought.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Buying the next stamp.</remarks>
public sealed partial class NewCharacterLibraryLoyaltyCard
{
    /// <summary>Whether a click waits for the server. Another one does not buy a second stamp.</summary>
    private bool m_IsUpgrading;

    public void OnUpgradeButtonPressed()
    {
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_purchase");
        if (m_IsUpgrading)
            return;
        m_IsUpgrading = true;
        // Passes the guest along, so that a postponed call can tell whether the card has since
        // changed to another one.
        Upgrade(m_CachedConfig);
    }

    /// <param name="onComplete">Called with whether the stamp was bought. Otherwise a bubble shows the reason.</param>
    public void TryPerformUpgrade(Action<bool> onComplete)
    {
        // Without a cached guest, data or venue, or without a next stamp, the attempt ends with no
        // bubble.
        if (m_CachedConfig is not { } config || m_CachedData is not { } data || m_CachedVenue is not { } venue
            || FindLevels(config, venue) is not { Next: { } next } levels)
        {
            onComplete(false);
            return;
        }
        // Requirements come before the price, so nobody is led to get currency for a stamp they
        // cannot buy yet.
        if (FindObstacle(config, data, venue, levels.Current, next, data.Level) is { } obstacle)
        {
            ShowMessageBubble(m_UpgradeButton.SceneObject, obstacle);
            onComplete(false);
            return;
        }
        var shortage = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            next.cost, $"venue{venue.id}_character{config.id}_level{next.level}",
            m_CharacterIcon.Sprite,
            (isEnough, _) =>
            {
                // The click was already reported as failed when the currency flow opened, which
                // released the flag. If the player now has enough, the flag is taken again and
                // Send reports a second time, so onComplete must cope with false followed by the
                // real result.
                m_IsUpgrading = isEnough;
                if (isEnough)
                    Send(config, data, next, onComplete);
            },
            StoreUIUtils.LoadSpriteFromAtlas(
                CharacterLevelUpButton.kVenueStoreBundleName, CharacterLevelUpButton.kVenueStoreAtlasName,
                "icon_happiness_category"),
            itemQuantity: 0);
        // None means that no currency flow was needed, so the request can go out at once.
        if (shortage == StoreUIUtils.OpenICFlowResult.None)
            Send(config, data, next, onComplete);
        else
            onComplete(false);
    }

    public void ShowMessageBubble(SceneObject attachPoint, string message)
    {
        var pool = SceneObject.FindAbove<MessageBubblePool>();
        var bubble = pool == null ? null : pool.GetBubbleFromPool();
        if (bubble == null)
            return;
        bubble.Transform.Position = attachPoint.Transform.Position;
        bubble.DisplayMessage(message);
    }

    /// <summary>
    /// Looks up the current stamp at each call, so the name can change after a purchase. Without a
    /// current stamp it ends in "loyalty_level" with no number.
    /// </summary>
    public string GetUpgradeNameForAnalytics() =>
        m_CachedConfig is { } config && m_CachedVenue is { } venue
            ? $"venue{venue.id}_character{config.id}_loyalty_level{FindLevels(config, venue).Current?.level}"
            : "";

    /// <summary>Returns null when only the price is left to pay at a guest level.</summary>
    private static string? FindObstacle(
        Character config, CharacterData data, Venue venue, CharacterVenueUpgrade? current, CharacterVenueUpgrade next,
        int guestLevel)
    {
        var hearts = data.GetHeartsInVenue(venue.id);
        // Hearts matter only before the first stamp, and the number needed is read from upgrade
        // level 2. With 15 hearts of 20 the purchase stops here; if there is no such upgrade, the
        // check is skipped.
        if (current is null
            && CharacterDataUtils.GetCharacterLoyaltyUpgradeLevel(config, venue, 2) is { heartsToUnlock: var needed }
            && hearts < needed)
            return Texts.GetString(
                "CharacterLibraryVenueLoyaltySlot:HeartsNeededToUnlock", hearts, needed);
        // The next stamp also depends on progress in the story. The message gives the chapter's
        // number in the whole story, not its id within the venue.
        if (!LevelSelectionController.IsFiniteLevelUnlocked(next.UnlockPath))
            return Texts.GetString(
                "VenueStore:NextLevelLocked:Message",
                next.UnlockLevelId, LoyaltyUtils.GetChapterNumber(venue.id, next.UnlockChapterId));
        // Reaching the required level is enough: if 3 is needed, a guest at level 3 passes and one
        // at level 2 does not.
        return guestLevel >= next.characterLevelRequired
            ? null
            : Texts.GetString(
                "Store:CharacterVenueUpgradeModal:CharacterUpgradeRequired",
                [Texts.GetName(config), StringUtils.FormatNumber(next.characterLevelRequired)]);
    }

    private void Upgrade(Character? guest)
    {
        // Checked again on each run, since the card may have been destroyed, hidden or given
        // another guest during a delay. The click is then dropped, and the flag is released so
        // that the button works again.
        if (!Live.Exists(this) || !SceneObject.IsActiveInTree || guest != m_CachedConfig)
            m_IsUpgrading = false;
        else if (!HttpUtils.Delays(() => Upgrade(guest)))
            TryPerformUpgrade(isDone =>
            {
                m_IsUpgrading = false;
                OnUpgraded(isDone);
            });
    }

    private static void Send(Character config, CharacterData data, CharacterVenueUpgrade next, Action<bool> onComplete)
    {
        // Falls back to a story level if the unlock path leads to no level.
        var context = StaticConfigController.Instance.GetLevelById(next.UnlockPath)?.type ?? Level.LevelType.story;
        CharacterHttpController.Instance.IssueCharacterLoyaltyUpgradeRequest(
            context, next.venueId, config.id, next.level, (isDone, _) =>
            {
                if (isDone)
                {
                    // Both events are posted before onComplete, so their listeners are notified
                    // before the card is filled again or closed.
                    CharacterDataUpdateEvent.Post(data);
                    NewLoyaltyStampAcquiredEvent.Post(config, next.level, next.venueId);
                }
                onComplete(isDone);
            });
    }

    /// <summary>Keeps the card open in a tutorial, to show the new stamp.</summary>
    private void OnUpgraded(bool isDone)
    {
        // After a failure the card stays as it is, ready for another try.
        if (!isDone || m_CachedConfig is not { } config)
            return;
        if (TutorialManager.Instance.InTutorialMode)
        {
            Populate(m_CurrentContext, config, m_CachedData, m_CachedVenue, m_SourceCell);
        }
        else
        {
            CharacterLibraryLoyaltyCardEnabledEvent.Post(false, null, null, null, m_SourceCell);
            SceneManager.Instance.GuardUncovered();
            CharacterLibraryCelebrateEvent.Post(config.id);
        }
        VenueStorePurchaseSuccessEvent.Post(m_SourceCell);
        AudioManager.Instance.PlaySound("event:/sfx/character_library/character_loyalty_purchase_success");
        // The source cell decides how the purchase is logged; without one, the event is built here
        // from the cached guest and venue.
        if (m_SourceCell != null)
            m_SourceCell.LogVenueStoreItemEvent("VENUE_STORE_BUY");
        else
            VeskaAnalyticsManager.Instance.LogPassthroughEvent(
                "ECO", "CHAR_UPGRADE", "", GetUpgradeNameForAnalytics(), $"{m_CachedVenue?.id}", "", null);
    }
}
