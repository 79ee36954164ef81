/*
 * Fills the panel with the selected level's details and moves it in and out. UpdateSelected is the
 * centre: it reads the selected path and the event's state, switches between the locked and the
 * unlocked part, and then refreshes score, stars, targets, rewards, leaderboard, clothes and
 * boosts. AnimateModalIn and AnimateModalOut only set animator triggers, and m_ModalShown turns
 * true later, in OnModalInComplete. A leaderboard request made before that is remembered and
 * replayed there.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Details of the selected level.</remarks>
public partial class EventLevelSelectModal
{
    [Authored] internal SceneObject? m_UnlockedModal;
    [Authored] internal SceneObject? m_LockedModal;
    [Authored] internal Label? m_LockedText;
    [Authored] internal AsyncImageLAF? m_PlayButtonEnergyImage;
    [Authored] internal Label m_PlayButtonEnergyText;
    [Authored] internal AsyncImageLAF m_ScoreToBeatPPImage;
    [Authored] internal Label m_PPTargetText;

    /// <summary>Null where the text stays the same.</summary>
    [Authored] internal Label? m_ScoreToBeatName;

    /// <summary>
    /// Entries may be null, and WriteNumber skips those. The others get the same text.
    /// </summary>
    [Authored] internal Label?[] m_LevelNumber = [];

    /// <summary>Restaurant of the level, and when its shift ends.</summary>
    [Authored] internal Label? m_Place;

    [Authored] internal SceneObject? m_EndConditionCustomer;
    [Authored] internal SceneObject? m_EndConditionSeconds;
    [Authored] internal EventLevelStarsView? m_StarsView;

    /// <summary>Rewards for earning each star the first time. Each object has a picture and a number.</summary>
    [Authored] internal SceneObject?[] m_StarRewards = [];

    /// <summary>Says what the clothes among these rewards do.</summary>
    [Authored] internal SceneObject? m_ClothesRewardHint;

    /// <summary>Points that each star needs.</summary>
    [Authored] internal Label?[] m_StarTargets = [];

    /// <summary>What the targets count.</summary>
    [Authored] internal AsyncImageLAF[] m_StarTargetPPImages = [];

    /// <summary>Characters by event id.</summary>
    [Authored] internal VenueCharacterAnimConfig? m_CharacterAnimConfig;
    [Authored] internal SceneObject? m_CharacterAnimRoot;

    /// <summary>True once the panel is visible.</summary>
    private protected bool m_ModalShown { get; private set; }

    /// <summary>
    /// After dismissal this still hides the leaderboard and clears m_ModalShown, but leaves the
    /// animator alone.
    /// </summary>
    public void AnimateModalOut()
    {
        HidePanel();
        if (m_DidDismiss)
            return;
        // Clears a ModalIn that has not been consumed yet, so that only the latest direction stays
        // requested.
        m_Animator.ResetTrigger("ModalIn");
        m_Animator.SetTrigger("ModalOut");
    }

    /// <summary>Called when the panel has slid in.</summary>
    public void OnModalInComplete()
    {
        // Must be set before the next call, because ShowLeaderboard only stores its argument while
        // the flag is false. Passing the stored m_ShowLeaderboard then carries out the last
        // request that came too early.
        m_ModalShown = true;
        ShowLeaderboard(m_ShowLeaderboard);
        VeskaAdsManager.Instance.ShowInterstitialAd("LevelIntro");
    }

    public void OnIntroAnim() => AudioManager.Instance.PlaySound("event:/sfx/nip_events/event_level_intro");

    public void OnLevelSelectAnimIntro() =>
        AudioManager.Instance.PlaySound("event:/sfx/level_outro_screen/goal_sequence_hud_slide_in");

    /// <summary>Explains what earns points.</summary>
    public void OnInfoClicked()
    {
        // A window that opens now would keep this one from closing.
        if (m_DidDismiss)
            return;
        // A missing event instance, a missing ltEvent and an event without such a window all end
        // in the same error.
        if (m_EventInstance?.ltEvent?.GetPPInfoModal() is not { } modal)
        {
            DebugUtils.LogError("Open NIP PP Info modal: no current event, or no pp info modal defined for this event!");
            return;
        }
        SceneManager.Instance.PushScene(modal.Path);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    /// <summary>Opens the catalogue at the looks that the event's stars buy.</summary>
    public void OnCatalogClicked()
    {
        // Delays comes last and receives this method itself, so it is asked only when the screen
        // is able to open the catalogue.
        if (!Live.Exists(this) || m_DidDismiss || IsScreenFreezing || SceneManager.Instance.IsTransitioning
            || HttpUtils.Delays(OnCatalogClicked))
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        MapCatalogModal.Show(
            StaticConfigController.Instance.Config?.mapCategories.Values
                .FirstOrDefault(category => category.eventId == m_EventInstance?.eventId),
            null);
    }

    /// <summary>
    /// A level response can arrive after dismissal, and OnLevelInit does not check for that. The
    /// check here keeps the panel from sliding back in.
    /// </summary>
    private protected virtual void AnimateModalIn()
    {
        if (m_DidDismiss)
            return;
        m_Animator.ResetTrigger("ModalOut");
        m_Animator.SetTrigger("ModalIn");
    }

    /// <summary>
    /// Runs from OnLevelInit when the details have arrived, and straight from SelectLevel for a
    /// locked level or an ended event, where no request is made. Without a valid event or a defined
    /// path the panel keeps its previous content.
    /// </summary>
    private protected virtual void UpdateSelected()
    {
        if (!LTEventInstance.IsValid(m_EventInstance) || !m_SelectedLevelPath.IsDefined)
            return;
        // The level is null when the configuration does not know the path, so the steps below have
        // to accept null.
        var (isOpen, level) = (LTEventUtils.IsEventLevelUnlocked(m_EventInstance, m_SelectedLevelPath), FindLevel());
        GameObjectUtils.LazySetActive(m_UnlockedModal, isOpen);
        GameObjectUtils.LazySetActive(m_LockedModal, !isOpen);
        if (m_LockedText != null && !isOpen)
            m_LockedText.Text = GetLevelLockedText(level);
        m_PlayButtonEnergyText.Text = StringUtils.FormatNumber(LevelEnergyUtils.GetEnergyCostForLevel(level));
        UpdateScoreToBeat();
        if (m_StarsView != null)
            m_StarsView.Populate(
                LTEventUtils.GetWinConditionsMet(m_EventInstance, m_SelectedLevelPath),
                LTEventUtils.GetWinConditionsCount(m_EventInstance, m_SelectedLevelPath));
        UpdateTargets(level);
        UpdateRewards();
        // An open level shows its leaderboard only from the callback of RefreshLeaderboard, once
        // it is known whether there are rows. A locked level hides it at once.
        if (isOpen)
            RefreshLeaderboard(needsRefresh: false);
        else
            ShowLeaderboard(false);
        // Exactly one of the two end condition objects is meant to be visible, so both follow this
        // one flag.
        var isTimed = EndConditionUtils.GetEndConditionTypeForLevel(level) == Level.EndConditionType.seconds;
        GameObjectUtils.LazySetActive(m_EndConditionCustomer, !isTimed);
        GameObjectUtils.LazySetActive(m_EndConditionSeconds, isTimed);
        UpdateLevelNumberText();
        if (m_Place != null)
            m_Place.Text = DescribePlace(level, isTimed);
        UpdateSkinEquippers();
        // Has to follow UpdateSkinEquippers, which switches the container on or off. A missing
        // container counts as a level without clothes.
        UpdateBoosts(m_SkinEquipperContainer != null && m_SkinEquipperContainer.IsActive);
        var (venue, chapter, id) = (m_SelectedLevelPath.venueId, m_SelectedLevelPath.chapterId, m_SelectedLevelPath.levelId);
        // For venue 3, chapter 1 and level 12 the trigger text is "3,1,12".
        TutorialManager.Instance.Trigger(
            new TutorialTrigger(TutorialTriggerType.EnterLevelPrescreen, $"{venue},{chapter},{id}"));
    }

    /// <summary>Shows what the next star needs, or the player's record once all are won.</summary>
    private protected virtual void UpdateScoreToBeat()
    {
        // A negative index means that no star is left to earn.
        var isWon = LTEventUtils.GetNextStarIndexToEarn(m_EventInstance, m_SelectedLevelPath) < 0;
        if (m_ScoreToBeatName != null)
            m_ScoreToBeatName.Localize(isWon ? "EventLevelSelectModal:Record" : "EventLevelSelectModal:NextRosette");
        // Falls back to the target of the current level when GetUnmetOrMax returns no win
        // condition, for example because the level is unknown.
        m_PPTargetText.Text = StringUtils.FormatNumber(WinConditionUtils.GetUnmetOrMax(FindLevel()) is { } next
            ? WinConditionUtils.GetPreviousHighScoreOrTarget(next)
            : NIPProjectPointUtils.GetTargetProjectPointsForCurrentLevel());
    }

    private protected virtual void UpdateLevelNumberText() => WriteNumber(m_SelectedLevelPath.levelId);

    private protected void WriteNumber(int number, string id = "EventLevelSelectModal:LevelNumber")
    {
        foreach (var label in m_LevelNumber)
        {
            if (label != null)
                label.Text = Strings.GetString(id, number);
        }
    }

    /// <summary>
    /// Returns an empty text for an unknown venue, which clears the label of the level shown
    /// before.
    /// </summary>
    private string DescribePlace(Level? level, bool isTimed)
    {
        if (StaticConfigController.Instance.GetVenueById(m_SelectedLevelPath.venueId) is not { } venue)
            return "";
        // The target is a number of seconds in a timed level and a plain count otherwise, so
        // isTimed decides how it is written.
        var (name, length) = (Strings.GetString(venue.locIdName), EndConditionUtils.GetEndConditionTargetForLevel(level));
        // A length of 185 gives 185 / 60 = 3 and 185 % 60 = 5, written as "3:05". D2 supplies the
        // leading zero.
        return isTimed
            ? Strings.GetString("EventLevelSelectModal:Place", [name, $"{length / 60}:{length % 60:D2}"])
            : Strings.GetString("EventLevelSelectModal:PlaceGroups", [name, StringUtils.FormatNumber(length)]);
    }

    private Level? FindLevel() => StaticConfigController.Instance.GetLevelById(m_SelectedLevelPath);

    private string GetLevelLockedText(Level? level)
    {
        if (level is null)
            return "";
        if (PlayerDataController.Instance.WasLevelPassed(level.minLevelPath))
            return Strings.GetString("EventLevelSelectModal:LockedBody", m_LastSelectedLevelPath.levelId);
        var (config, path) = (StaticConfigController.Instance, level.minLevelPath);
        // Gaps in the configuration do not stop the text: an unknown venue 7 appears as "Missing
        // Venue 7", and an unknown level as an empty name.
        return Strings.GetString(
            "EventLevelSelectModal:LockedBodyUntilMinLevelPassed",
            [
                config.GetVenueById(path.venueId) is { } venue
                    ? Strings.GetString(venue.locIdName)
                    : StringUtils.FormatNumbers($"Missing Venue {path.venueId}"),
                config.GetLevelById(path)?.GetLevelNameLocalized() ?? "",
            ]);
    }

    private void UpdateRewards()
    {
        // Relies on the validity check in UpdateSelected for a non-null event. The state itself
        // may be null, and then each slot is shown without a reward.
        var state = m_EventInstance!.GetStateForLevel(m_SelectedLevelPath);
        var hasClothes = false;
        for (var i = 0; i < m_StarRewards.Length; i++)
        {
            // Slots below the number of met conditions are already earned and get null. With one
            // condition met and three slots, slot 0 stays empty while slots 1 and 2 show the
            // rewards at indexes 1 and 2. An index past the end of the rewards gives null too.
            var reward = i < state?.winConditionsMet.Length
                ? null
                : state?.firstCompletionRewardsByStar.ElementAtOrDefault(i);
            EventLevelNodeReward.Show(m_StarRewards[i], reward);
            // The first item of a reward alone decides whether it counts as clothes.
            var prize = reward?.contents.FirstOrDefault()?.GetItemQuantity();
            hasClothes |= prize is { type: AwardableItemType.CharacterSkin };
        }
        GameObjectUtils.LazySetActive(m_ClothesRewardHint, hasClothes);
    }

    /// <summary>
    /// Slots beyond the level's win conditions are written as empty text, so that no target of an
    /// earlier level remains.
    /// </summary>
    private void UpdateTargets(Level? level)
    {
        for (var i = 0; i < m_StarTargets.Length; i++)
            m_StarTargets[i].Write(level?.winConditions.ElementAtOrDefault(i) is { } condition
                ? StringUtils.FormatNumber(condition.target)
                : "");
    }

    private void ShowCharacter(int eventId)
    {
        if (m_CharacterAnimRoot == null || m_CharacterAnimConfig == null)
            return;
        var greeting = m_CharacterAnimConfig.GetConfigForId(eventId);
        // An event without a configured greeting hides the root. When the greeting exists but its
        // character is unknown, the root stays active and nothing is created in it.
        m_CharacterAnimRoot.IsActive = greeting is not null;
        if (greeting is null || CharacterDataUtils.GetCharacterConfig(greeting.characterId) is not { } guest)
            return;
        // The offset is added to the position the root has at the time, so it counts from the
        // authored place only on the first call.
        m_CharacterAnimRoot.Transform.LocalPosition += new Vector3(greeting.offsetX, greeting.offsetY, 0);
        CharacterAssetUtil.CreateCharacterGraphic(
            guest, CharacterDataUtils.GetCurrentSkinIdForCharacter(guest.id), m_CharacterAnimRoot, greeting.animationLabel);
    }

    private void HidePanel()
    {
        // Must come before the flag is cleared, because ShowLeaderboard slides the board only
        // while m_ModalShown is true.
        ShowLeaderboard(false);
        m_ModalShown = false;
    }
}
