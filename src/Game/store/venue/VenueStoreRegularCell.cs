/*
 * Runs one entry of the upgrade list, from filling it with a station, supply or guest to opening,
 * buying and closing. Each Populate override lets the base class fill the cell first and then
 * calls Finish, which chooses the frames, signs, unlock label and hint. A tap on the cell plays
 * the opening animation and posts VenueStoreUpgradeSelectedEvent; OnUpgradeSelected then records
 * whether this cell is the selected one, and closes it if not. The name of the running animation
 * serves as the open or closed state, so there is no separate field for it. PopulateCost sets
 * m_FullyUpgraded, on which the animations, the price button and Finish depend.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Item in the list of all upgrades. A tap shows its buttons, or its card if nothing can be bought.</summary>
public sealed class VenueStoreRegularCell : AVenueStoreUpgradeCell
{
    // Animations for both buttons, or for one at the last level.
    private const string Resting = "default";
    /// <summary>
    /// Down and PartlyDown are compared here but not played, so the animator has to reach them
    /// itself once Dropping or Losing has run.
    /// </summary>
    private const string Down = "buttonDown", Dropping = "buttonDropdown", Rising = "buttonsDropdownReverse";
    private const string PartlyDown = "buttonPartialDown", PartlyRising = "buttonsPartialDropdownReverse";
    /// <summary>
    /// Takes away the price button while the buttons are out, when nothing is left to buy. A cell
    /// in this state closes with Rising, while one that has reached PartlyDown needs PartlyRising.
    /// </summary>
    private const string Losing = "transitionDownToPartialDown";

    [Authored] internal Animator m_Animator;
    [Authored] internal PriceDisplay m_Price;
    [Authored] internal Image selectedBackgroundImage;
    [Authored] internal Sprite backgroundSpriteCoinSelected;
    [Authored] internal Sprite backgroundSpriteSpeedSelected;
    [Authored] internal Sprite backgroundSpriteHeartSelected;
    [Authored] internal Sprite backgroundSpriteHappinessSelected;
    [Authored] internal SceneObject m_UpgradeArrow;

    /// <summary>Beside the arrow of a guest: a stamp is for sale, and not the next guest level.</summary>
    [Authored] internal SceneObject m_StampSign;

    /// <summary>Level or later chapter that unlocks the next upgrade. The list is sorted by it.</summary>
    [Authored] internal Label m_UnlockLabel;

    /// <summary>Loyalty card that the guest's hearts in this venue fill.</summary>
    [Authored] internal SceneObject m_CharacterLoyaltyLockedFrame;

    /// <summary>
    /// Its height is set to the reached share of m_CharacterLoyaltyMeterFill, whose own size stays
    /// unchanged.
    /// </summary>
    [Authored] internal CanvasTransform m_CharacterLoyaltyMeterMask;
    [Authored] internal CanvasTransform m_CharacterLoyaltyMeterFill;
    [Authored] internal Image? m_CharacterLoyaltyIcon;

    /// <summary>Hearts that the guest still has to leave in this venue.</summary>
    [Authored] internal Label m_MissingHearts;

    [Authored] internal VenueIconsConfig m_VenueIconsConfig;

    /// <summary>
    /// True when the last cost passed to PopulateCost was null.
    /// </summary>
    private bool m_FullyUpgraded;
    /// <summary>
    /// Becomes true in OnUpgradeSelected alone. Both dropped buttons ignore taps while it is false.
    /// </summary>
    private bool m_IsCellSelected;

    /// <summary>Whether the guest has too few hearts here for a loyalty card.</summary>
    private bool m_IsLoyaltyLocked;

    /// <summary>Whether the player has reached the guest's level, but not met the guest.</summary>
    private bool IsUnmetGuest =>
        m_IsItemLocked && TargetCharacterUpgrade is { } target
        && LevelSelectionController.IsFiniteLevelUnlocked(target.UnlockPath);

    /// <summary>Level that a guest has to reach before the next upgrade; null if the guest has it.</summary>
    private int? MissingGuestLevel =>
        Character is { } guest && TargetCharacterUpgrade is { characterLevelRequired: var required }
        && CharacterDataUtils.GetCharacterData(guest.id) is { } data && data.Level < required
            ? required
            : null;

    /// <summary>Whether the next stamp can be bought now.</summary>
    private bool IsStampForSale =>
        TargetCharacterUpgrade is not null && !m_IsLoyaltyLocked && !m_IsItemLocked && !m_FullyUpgraded
        && !m_IsNextLevelLocked && MissingGuestLevel is null;

    /// <summary>Whether a tap leads to the next guest level, not to the loyalty card.</summary>
    private bool OffersGuestLevel => !IsStampForSale
        && Character is { } guest && CharacterDataUtils.GetCharacterData(guest.id) is { } data
        && CharacterDataUtils.DoesCharacterHaveEnoughHeartsToLevelUp(data, guest);

    /// <summary>
    /// Asks the animator each time, so the answer changes as soon as another animation starts. An
    /// animator without a current state counts as resting.
    /// </summary>
    private string State => m_Animator.CurrentState()?.Name ?? Resting;

    /// <summary>Explains when the next level of an item unlocks.</summary>
    internal static string ExplainLockedLevel(int unlockChapterId, int unlockLevelId) => Texts.GetString(
        "VenueStore:NextLevelLocked:Message", unlockLevelId, GetChapterNumber(unlockChapterId));

    /// <summary>Names the level that unlocks something. Its chapter is only named if it is a later one.</summary>
    internal static string NameLevel(int chapterId, int levelId) => chapterId != Selection.GetSelectedChapterId()
        ? Texts.GetString("VenueStore:UnlockChapter", GetChapterNumber(chapterId), levelId)
        : Texts.GetString("VenueStore:UnlockLevel", levelId);

    /// <summary>Returns the number of a chapter of the selected venue that players read.</summary>
    internal static int GetChapterNumber(int chapterId)
    {
        // Chapters of this venue are numbered from 801.
        const int venueWithHighChapters = 8;
        // In a restaurant row, chapter 803 of venue 8 reads as 3, and chapter 3 of another venue
        // stays 3. Otherwise, or with no venue selected, numbering runs on across venues: with a
        // starting number of 21, chapter 3 becomes 21 + 3 - 1 = 23.
        return Selection.SelectedVenue is { isRestaurantRow: true } venue
            ? chapterId - (venue.id == venueWithHighChapters ? 800 : 0)
            : StaticConfigController.Instance.GetCumulativeStartingChapterNumber(Selection.GetSelectedVenueId())
                + chapterId - 1;
    }

    public override bool IsCellSelected() => m_IsCellSelected;

    /// <summary>
    /// Takes the cell that is now selected, or null to close whichever is open.
    /// </summary>
    public override void OnUpgradeSelected(AVenueStoreUpgradeCell? selectedCell)
    {
        // Remembered so that selecting the same cell again does not repeat the sound.
        var wasSelected = m_IsCellSelected;
        m_IsCellSelected = selectedCell == this;
        if (m_IsCellSelected && !wasSelected)
            AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_slideout");
        // The opening animation was already started by the tap in OnButtonPressedImpl.
        if (m_IsCellSelected)
            return;
        // Each open position has its own way back. A cell that is resting or already rising
        // matches neither case and is left alone.
        if (State == PartlyDown)
            Play(PartlyRising);
        else if (State is Down or Dropping or Losing)
            Play(Rising);
    }

    public override void OnPopulateComplete()
    {
        // Catches a next level that has become locked while the buttons are out, which
        // PopulateCost does not look at. A resting cell instead gives up the last place among its
        // siblings that it took when it opened.
        if ((m_FullyUpgraded || m_IsNextLevelLocked) && State == Down)
            Play(Losing);
        else if (State == Resting)
            SceneObject.SiblingIndex = 0;
        // Speed and loyalty have their own backgrounds; every other upgrade type gets the coin
        // one.
        var selected = CellUpgradeType switch
        {
            UpgradeType.kSpeed => backgroundSpriteSpeedSelected,
            UpgradeType.kLoyalty => backgroundSpriteHeartSelected,
            _ => backgroundSpriteCoinSelected,
        };
        selectedBackgroundImage.Sprite = selected;
    }

    /// <summary>
    /// The cell will be reused for another item, which would otherwise start out selected and with
    /// its buttons down.
    /// </summary>
    public override void OnPutCellBackIntoPool()
    {
        m_IsCellSelected = false;
        Play(Resting);
    }

    /// <summary>
    /// Shows the level the player has, whereas the recommended cell shows the next one.
    /// </summary>
    public override void PopulateStationIcon() =>
        StoreUIUtils.PopulateStationItem(CurrentStationLevel, kStationIconScale, imageItem);

    public override void PopulateSupplyIcon() =>
        StoreUIUtils.PopulateSupplyItem(CurrentSupplyLevel, kSupplyIconScale, imageItem);

    /// <summary>
    /// A null cost means that there is nothing more to buy. The price then keeps its old content,
    /// and OnPriceButtonPressed refuses taps.
    /// </summary>
    public override void PopulateCost(ItemQuantity[]? cost)
    {
        base.PopulateCost(cost);
        // Only the change to fully upgraded may start the animation. Without the old value,
        // refreshing a maxed cell could start it again.
        var wasFullyUpgraded = m_FullyUpgraded;
        m_FullyUpgraded = cost is null;
        if (cost is not null)
            m_Price.SetItemQuantity(cost, "");
        if (m_FullyUpgraded && !wasFullyUpgraded && State is Down or Dropping)
            Play(Losing);
    }

    public override void PopulateForStation(
        Station station, StationLevel? previousStationLevel, StationLevel? currentStationLevel,
        StationLevel? nextStationLevel)
    {
        // Must come before Finish, which reads the item, its levels and the lock flags, none of
        // which this class sets itself.
        base.PopulateForStation(station, previousStationLevel, currentStationLevel, nextStationLevel);
        Finish("station", station.id);
    }

    public override void PopulateForSupply(
        Supply supply, SupplyLevel? currentSupplyLevel, SupplyLevel? nextSupplyLevel)
    {
        base.PopulateForSupply(supply, currentSupplyLevel, nextSupplyLevel);
        Finish("supply", supply.id);
    }

    /// <summary>
    /// Also works out whether the guest has left enough hearts in this venue to open the loyalty
    /// card, and fills the heart meter.
    /// </summary>
    public override void PopulateForCharacterUpgrade(
        Character character, CharacterVenueUpgrade? currentUpgrade, CharacterVenueUpgrade? targetUpgrade)
    {
        base.PopulateForCharacterUpgrade(character, currentUpgrade, targetUpgrade);
        // With a stamp already bought the card is open, and without a target there is no threshold
        // to compare hearts with. Both count as not locked by hearts.
        if (currentUpgrade is not null || targetUpgrade is null)
        {
            Finish("character", character.id);
            return;
        }
        // Finish still runs, so that a reused cell does not keep the signs of its previous item.
        if (CharacterDataUtils.GetCharacterData(character.id) is not { } data)
        {
            DebugUtils.LogError($"characterData not found for character: {character.id}");
            Finish("character", character.id);
            return;
        }
        // With 30 hearts and a threshold of 50, the card is locked, 20 hearts are missing and the
        // meter is 30/50 full.
        var (hearts, threshold) = (data.GetHeartsInVenue(targetUpgrade.venueId), targetUpgrade.heartsToUnlock);
        Finish("character", character.id, isLoyaltyLocked: hearts < threshold);
        m_MissingHearts.Text = Texts.GetString(
            "VenueStore:Missing", [$"{StringUtils.FormatNumber(threshold - hearts)} <sprite name=\"hearts\">"]);
        // The check avoids a division by zero, and Math.Min keeps the meter from growing past
        // full. For a fill 100 high and 30 of 50 hearts, the mask becomes 60 high.
        if (threshold > 0)
            m_CharacterLoyaltyMeterMask.SetSize(
                Axis.Vertical, m_CharacterLoyaltyMeterFill.Size.Y * Math.Min(hearts, threshold) / threshold);
        ShowLoyaltyIcon(targetUpgrade.venueId);
    }

    public void OnViewButtonPressed()
    {
        // Ignores taps on buttons of a cell that is not, or no longer, selected, for instance
        // while it is closing.
        if (m_LimitedTimeItemIsExpired || !m_IsCellSelected)
            return;
        OpenModal();
        VenueStoreUpgradeSelectedEvent.Post(this);
    }

    /// <summary>
    /// Serves the button below the cell and is also the purchase action that OpenModal gives to the
    /// card, so both ways of buying pass the same checks.
    /// </summary>
    public void OnPriceButtonPressed()
    {
        if (!m_LimitedTimeItemIsExpired && !m_FullyUpgraded && m_IsCellSelected)
            base.OnButtonPressedImpl();
    }

    /// <summary>
    /// The order of the cases matters: a lock is explained before an expired offer, and guests go
    /// straight to their loyalty card without dropping any buttons. For things, a tap on an open
    /// cell acts like its view button.
    /// </summary>
    protected override void OnButtonPressedImpl()
    {
        if (m_IsItemLocked)
        {
            // Closes the open cell, if there is one, before the message appears.
            VenueStoreUpgradeSelectedEvent.Post(null);
            // An unmet guest's level has been reached already, so naming it would not help. In a
            // level of type nip the message names the level alone, otherwise the chapter too.
            ShowMessage(IsUnmetGuest ? Texts.GetString("VenueStore:GuestLocked:Message", [Texts.GetName(Character!)])
                : Selection.SelectedLevelType == Level.LevelType.nip
                ? Texts.GetString("VenueStore:NIPItemLocked:Message", m_UnlockLevel)
                : Texts.GetString(
                    "VenueStore:ItemLocked:Message", m_UnlockLevel, GetUnlockChapterNumber()));
        }
        else if (m_LimitedTimeItemIsExpired)
        {
            ShowMessage(Texts.GetString("VenueStore:SlotExpired"));
        }
        else if (Character is not null)
        {
            OpenLoyaltyCard(Character);
        }
        else if (State is Down or PartlyDown or Dropping)
        {
            OpenModal();
        }
        else if (m_FullyUpgraded || m_IsNextLevelLocked)
        {
            // There is nothing to choose from, and the card also says when the next level comes.
            VenueStoreUpgradeSelectedEvent.Post(null);
            OpenModal();
        }
        else
        {
            if (!m_IsCellSelected)
            {
                // Has to start here, because OnUpgradeSelected plays nothing for the cell that
                // becomes selected.
                Play(Dropping);
                // Goes last among its siblings while the buttons are out. OnPopulateComplete moves
                // it back to the front once it rests.
                SceneObject.SiblingIndex = int.MaxValue;
            }
            VenueStoreUpgradeSelectedEvent.Post(this);
        }
    }

    /// <summary>
    /// Last step of every Populate method. It sets both the shown and the hidden state of each
    /// element, since the cell may have held another kind of item before.
    /// </summary>
    private void Finish(string kind, int id, bool isLoyaltyLocked = false)
    {
        // The kind is part of the name because a station and a supply may share an id: station 5
        // gives "VenueStoreRegularCell-station_5_store_button".
        button.SceneObject.Name = $"VenueStoreRegularCell-{kind}_{id}_store_button";
        // Has to be set before the lines below, since IsStampForSale reads it, and
        // OffersGuestLevel through that.
        m_IsLoyaltyLocked = isLoyaltyLocked;
        // Hearts and stamps here have nothing to do with a guest level.
        var showsProgress = !m_IsItemLocked && !OffersGuestLevel;
        // At most one of the two frames shows. Both are hidden for a locked item and for a guest
        // who can rise a level.
        SceneNodeView.SetActive(m_CharacterLoyaltyLockedFrame, showsProgress && isLoyaltyLocked);
        SceneNodeView.SetActive(upgradeProgressFrame, showsProgress && !isLoyaltyLocked);
        // For things the arrow means that the next level can be bought, for guests that a stamp
        // can. It gives way to the limited-time icon.
        SceneNodeView.SetActive(
            m_UpgradeArrow,
            (Character is null ? !m_IsItemLocked && !m_FullyUpgraded && !m_IsNextLevelLocked : IsStampForSale)
                && (limitedTimeIcon == null || !limitedTimeIcon.SceneObject.IsActive));
        SceneNodeView.SetActive(m_StampSign, IsStampForSale);
        ShowUnlock();
        HoverHint.SetText(SceneObject, DescribeLoyalty());
    }

    /// <summary>
    /// Shows one reason at most, in this order: a guest level that is ready, a level still to be
    /// played, a guest level still missing. With none of them, the sign is hidden.
    /// </summary>
    private void ShowUnlock()
    {
        // A gift would promise something free, but the level costs coins.
        if (!m_IsItemLocked && OffersGuestLevel)
        {
            SceneNodeView.SetActive(m_UnlockLabel.SceneObject.Parent, true);
            SceneNodeView.SetActive(upgradeProgressFrame.maxText, false);
            // OffersGuestLevel has already checked the guest and the data for null. A guest at
            // level 3 is shown with level 4.
            m_UnlockLabel.Text = kRiseSign + Texts.GetString(
                "CharacterLibraryLoyaltyCard:GuestLevel", CharacterDataUtils.GetCharacterData(Character!.id)!.Level + 1);
            return;
        }
        // An unlock level of 0 means there is nothing to wait for. A locked next level is passed
        // over when no upgrade is left or when hearts are what is missing.
        var isWaiting = m_UnlockLevel > 0
            && (m_IsItemLocked || m_IsNextLevelLocked && !m_FullyUpgraded && !m_IsLoyaltyLocked);
        var guestLevel = isWaiting || m_IsLoyaltyLocked || m_IsItemLocked ? null : MissingGuestLevel;
        SceneNodeView.SetActive(m_UnlockLabel.SceneObject.Parent, isWaiting || guestLevel is not null);
        if (guestLevel is not null)
            m_UnlockLabel.Text = Texts.GetString("VenueStore:GuestLevel", guestLevel.Value);
        if (!isWaiting)
            return;
        // A lock would promise something to buy at that level, but things come by themselves.
        m_UnlockLabel.Text = !m_IsItemLocked ? kLaterSign + NameOpening()
            : IsUnmetGuest ? "<sprite name=\"lock\">"
            : "<sprite name=\"gift\">" + NameOpening();
    }

    /// <summary>Says under the mouse what a click on the guest brings, or what is missing. Empty for things.</summary>
    private string DescribeLoyalty()
    {
        // Returning an empty text also clears the hint that a reused cell had for a guest.
        if (m_IsItemLocked || Character is not { } guest || CharacterDataUtils.GetCharacterData(guest.id) is not { } data)
            return "";
        if (OffersGuestLevel)
            return Texts.GetString("Outro:Hearts:LevelUp", data.Level + 1);
        if (m_IsLoyaltyLocked && TargetCharacterUpgrade is { } card)
            return Texts.GetString("Outro:Hearts:ToCard", card.heartsToUnlock - data.GetHeartsInVenue(card.venueId));
        // Counts to the guest's very next level, even if the stamp needs a higher one: at level 2
        // with 5 required, the hint speaks of level 3 while the label names 5.
        return IsStampForSale ? Texts.GetString("VenueStore:LoyaltyGain")
            : m_FullyUpgraded ? Texts.GetString("CharacterLibraryLoyaltyCard:Max")
            : !m_IsNextLevelLocked && MissingGuestLevel is not null
                && CharacterDataUtils.GetCharacterHeartsProgress(data, guest) is { } hearts
                ? Texts.GetString("Outro:Hearts:ToLevel", (int)hearts.GetAmountNeeded(), data.Level + 1)
            : "";
    }

    /// <summary>Always names the chapter: things and guests have levels, too.</summary>
    private string NameOpening() =>
        Texts.GetString("VenueStore:UnlockChapter", GetUnlockChapterNumber(), m_UnlockLevel);

    /// <summary>
    /// Without a configured icon the image keeps the sprite it had, and the error is logged.
    /// </summary>
    private void ShowLoyaltyIcon(int venueId)
    {
        var icon = m_VenueIconsConfig.GetVenueIcon(venueId);
        if (icon == null)
            DebugUtils.LogError(
                $"CharacterLoyaltyIcons not configured for venue {venueId}. Check Game/Configs/VenueIcons");
        else if (m_CharacterLoyaltyIcon != null)
            m_CharacterLoyaltyIcon.Sprite = icon;
    }

    private void OpenLoyaltyCard(Character character)
    {
        if (Selection.SelectedVenue is not { } venue)
            return;
        // A guest who can rise a level may be opened even if hearts have not yet unlocked the card
        // of this venue.
        if (!OffersGuestLevel && !CharacterDataUtils.IsCharacterLoyaltyUnlockedForVenue(character, venue))
        {
            ShowMessage(CharacterDataUtils.GetHeartsRequiredForVenueLoyaltyUnlockMessage(character, venue));
            return;
        }
        // Hides messages from earlier taps before the card opens.
        var pool = SceneObject.FindAbove<MessageBubblePool>();
        if (pool != null)
            pool.HideActiveBubbles();
        if (StoreView is var view && view != null)
            view.DisplayCharacterLoyaltyCard(character, this, OffersGuestLevel);
    }

    private void OpenModal()
    {
        var view = StoreView;
        if (view == null)
            return;
        // Hands over OnPriceButtonPressed instead of the base method, so the card cannot buy for a
        // cell that has expired or lost its selection.
        if (Station is not null)
            view.DisplaySupplyStationUpgradeModal(
                Station, PreviousStationLevel, CurrentStationLevel, NextStationLevel, OnPriceButtonPressed, null);
        else if (Supply is not null)
            view.DisplaySupplyStationUpgradeModal(
                Supply, CurrentSupplyLevel, NextSupplyLevel, OnPriceButtonPressed, null);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_info_button");
    }

    private void Play(string state) => m_Animator.Play(state);
}
