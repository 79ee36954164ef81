/*
 * Handles a click on a cell, from the lock check to the purchase and its result. An open item goes
 * through PerformUpgrade, which picks the next level of the supply, station or guest, and Attempt,
 * which has the store view confirm the purchase, checks the price and sends the request.
 * OnUpgraded or OnUpgradeFailed then posts the matching event. A locked item gets a message bubble
 * instead. Rest spaces out the purchases through m_NextPurchaseTime, which is measured on the
 * real-time clock.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public abstract partial class AVenueStoreUpgradeCell
{
    private const string NegativeSound = "event:/sfx/general_ui/tap_generic_negative_1";

    /// <summary>
    /// Seconds in which the next level's price is only shown, so that a second click does not buy that too.
    /// </summary>
    protected const double PauseAfterPurchase = 1;

    private double m_NextPurchaseTime;

    protected virtual bool IsRecommended => false;

    /// <summary>Whether a click on the price may have been meant for an earlier one.</summary>
    protected bool IsResting => Runtime.Clock.RealTime < m_NextPurchaseTime;

    protected VenueStoreView? StoreView => SceneObject.FindAbove<VenueStoreView>();

    /// <summary>Name in analytics, such as "venue1_supply101_level".</summary>
    private string ItemName => (Supply, Station, Character) switch
    {
        ({ id: var id }, _, _) => $"venue{Selection.GetSelectedVenueId()}_supply{id}_level",
        (_, { id: var id }, _) => $"venue{Selection.GetSelectedVenueId()}_station{id}_level",
        (_, _, { id: var id }) when TargetCharacterUpgrade is { } target =>
            $"venue{target.venueId}_character{id}_loyalty_level",
        _ => "",
    };

    public void OnButtonPressed()
    {
        OnButtonPressedImpl();
        LogVenueStoreItemEvent("VENUE_STORE_VIEW");
    }

    /// <summary>Waits while the item's card covers the shelf.</summary>
    public void PlayCelebrateBurstAnimation()
    {
        // The retry below runs later, so the cell is checked again on each call.
        if (this == null)
            return;
        if (StoreView is var view && view != null && view.m_SupplyStationUpgradeModal is var modal && modal.IsOn)
            DelayedCallbackExecutor.Instance.Add(PlayCelebrateBurstAnimation, 0.1f);
        else
            burstCelebrateParticles.Play();
    }

    public void LogVenueStoreItemEvent(string eventName)
    {
        // Packages have no name here, nor do guests without a next level, so nothing is logged for
        // them.
        if (ItemName is not { Length: > 0 } name)
            return;
        // Gives the level held now. Guests derive it from the target, so a target of level 3 logs
        // 2, because their current upgrade is null at the first level.
        var level = CurrentSupplyLevel?.level ?? CurrentStationLevel?.level ?? TargetCharacterUpgrade?.level - 1 ?? 0;
        VeskaAnalyticsManager.Instance.LogPassthroughEvent(
            "ECO", eventName, "", name + level, $"{Selection.GetSelectedVenueId()}", "",
            new Dictionary<string, object?> { ["is_rec"] = IsRecommended ? 1 : 0 });
    }

    /// <summary>Buys the next level, or explains why it is not available.</summary>
    protected virtual void OnButtonPressedImpl()
    {
        if (!m_IsItemLocked && !m_IsNextLevelLocked)
        {
            PerformUpgrade();
            return;
        }
        // Comes first because it closes all messages.
        VenueStoreUpgradeSelectedEvent.Post(null);
        string[] place = [$"{m_UnlockLevel}", $"{GetUnlockChapterNumber()}"];
        // An item without a next level can also be flagged as locked, so that case is tested
        // before the texts that name an unlock level.
        ShowMessage(
            Supply is not null && NextSupplyLevel is null || Station is not null && NextStationLevel is null
                || Character is not null && TargetCharacterUpgrade is null
                ? GetFullyUpgradedText()
                : Texts.GetString(
                    m_IsItemLocked ? "VenueStore:ItemLocked:Message" : "VenueStore:NextLevelLocked:Message", place));
    }

    protected void ShowMessage(string message)
    {
        // Without a pool, a text or a free bubble, nothing is shown.
        var pool = SceneObject.FindAbove<MessageBubblePool>();
        var bubble = pool == null || message.Length == 0 ? null : pool.GetBubbleFromPool();
        if (bubble == null)
            return;
        bubble.Transform.Position = messageBubbleAttachPoint.Transform.Position;
        bubble.DisplayMessage(message);
    }

    protected int GetUnlockChapterNumber() => VenueStoreRegularCell.GetChapterNumber(m_UnlockChapter);

    /// <summary>
    /// Only ever lengthens the pause. At second 10, with purchases barred until 15, Rest(1) leaves
    /// 15; if they were barred until 8, it gives 11.
    /// </summary>
    protected void Rest(double seconds) =>
        m_NextPurchaseTime = Math.Max(m_NextPurchaseTime, Runtime.Clock.RealTime + seconds);

    /// <summary>Sends nothing for an item at its last level.</summary>
    protected void PerformUpgrade()
    {
        if (IsResting)
            return;
        var venueId = Selection.GetSelectedVenueId();
        if (Supply is { } supply && NextSupplyLevel is { } supplyLevel)
        {
            Attempt(
                ItemQuantity.UpgradeCategory.Supply, supply.id, venueId, supplyLevel.level, supplyLevel.cost,
                () => Player.UpgradeSupply(supply.id, OnUpgraded, OnUpgradeFailed));
        }
        else if (Station is { } station && NextStationLevel is { } stationLevel)
        {
            Attempt(
                ItemQuantity.UpgradeCategory.Station, station.id, venueId, stationLevel.level, stationLevel.cost,
                () => Player.UpgradeStation(station.id, OnUpgraded, OnUpgradeFailed));
        }
        else if (Character is { } character && TargetCharacterUpgrade is { } target)
        {
            // The request needs the type of the level that unlocks the upgrade; an unknown level
            // counts as a story level.
            var context = StaticConfigController.Instance.GetLevelById(target.UnlockPath)?.type
                ?? Level.LevelType.story;
            Attempt(
                ItemQuantity.UpgradeCategory.CharacterLoyalty, character.id, target.venueId, target.level, target.cost,
                () => CharacterHttpController.Instance.IssueCharacterLoyaltyUpgradeRequest(
                    context, target.venueId, character.id, target.level,
                    (isDone, _) => (isDone ? (Action)OnUpgraded : OnUpgradeFailed)()));
        }
        else if (Supply is not null || Station is not null || Character is not null)
        {
            // Reached only with an item that has no next level. A package matches no branch and
            // does nothing here.
            SceneUtils.DisplayGenericMessagePopup(
                Texts.GetString("VenueStore:FullyUpgradedTitle"), GetFullyUpgradedText());
            AudioManager.Instance.PlaySound(NegativeSound);
        }
    }

    /// <param name="send">Called when the player has confirmed and can pay.</param>
    private void Attempt(
        ItemQuantity.UpgradeCategory category, int id, int venueId, int level, ItemQuantity[] cost, Action send)
    {
        var item = new ItemQuantity(
            AwardableItemType.Upgrade, id, 1, new ItemQuantity.UpgradeItem(category, venueId, level));
        var view = StoreView;
        if (view != null)
            view.AttemptToPurchase(item, cost, () =>
            {
                var miniIcon = StoreUIUtils.LoadSpriteFromAtlas(
                    kVenueStoreBundleName, kVenueStoreAtlasName, GetCategoryIcon());
                // None means that no window for missing currency was opened, so the request can go
                // out.
                var shortage = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
                    cost, ItemName + level, imageItem.Sprite,
                    (isEnough, _) =>
                    {
                        // Once the player has enough, the purchase starts again from the top, with
                        // a new confirmation and a new check of the price.
                        if (isEnough)
                            GlobalStoreManager.Instance.AskAfterShortfall(
                                this, () => Attempt(category, id, venueId, level, cost, send));
                    },
                    miniIcon);
                if (shortage == StoreUIUtils.OpenICFlowResult.None)
                    Send();
            });

        void Send()
        {
            // Set before sending so that a second click is ignored while the answer is on its way.
            Rest(PauseAfterPurchase);
            send();
        }
    }

    private void OnUpgraded()
    {
        // Counts the pause again from the answer: sent at second 10 and answered at 10.4, the cell
        // rests until 11.4 rather than 11, which gives the new price its full second.
        Rest(PauseAfterPurchase);
        VenueStorePurchaseSuccessEvent.Post(this);
        LogVenueStoreItemEvent("VENUE_STORE_BUY");
    }

    /// <summary>
    /// Adds no pause, so the one that began with the request simply runs out.
    /// </summary>
    private void OnUpgradeFailed() => VenueStorePurchaseFailureEvent.Post(this);

    private string GetFullyUpgradedText()
    {
        var id = Supply?.locIdName ?? Station?.locIdName ?? Character?.locIdName ?? "";
        var name = Texts.GetString(id);
        // A name without a translation would show the placeholder, so its id is used instead.
        return Texts.GetString(
            "VenueStore:FullyUpgradedDescription", [name == StringManager.kMissingStringPlaceholder ? id : name]);
    }
}
