/*
 * Runs the purchase of a guest's next level. SetInfo has to supply the guest, level and cost
 * before a tap. TryLevelUpCharacter then stops at missing hearts, hands over to the store flow
 * when currency is short, or goes on to FinishPurchaseOfCharacterUpgrade, which sends the request.
 * The answer arrives in OnCharacterLevelUp, which celebrates or shows what was missing.
 * m_RequestInFlight is set from the request until its answer and keeps another tap from sending a
 * second one.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Raises a guest to the next level, or shows what is missing.</summary>
public sealed class CharacterLevelUpButton : Component
{
    public const string kVenueStoreBundleName = "bundle_venue_store";
    public const string kVenueStoreAtlasName = "venue_store_atlas";

    [Authored] internal PriceDisplay m_PriceDisplay;

    private Button? m_Button;
    private int m_CharacterId, m_NextCharacterLevel;
    private ItemQuantity[] m_CurrencyCosts = [];
    private bool m_RequestInFlight;

    public void SetInfo(int characterId, int nextCharacterLevel, ItemQuantity[] costComponents)
    {
        (m_CharacterId, m_NextCharacterLevel, m_CurrencyCosts) = (characterId, nextCharacterLevel, costComponents);
        m_PriceDisplay.SetItemQuantity(costComponents, "  ");
        var look = GetComponent<ButtonLook>();
        // The muted look follows the hearts alone. TryLevelUpCharacter checks them again on a tap,
        // when the number may have changed.
        if (look != null)
            look.IsMuted = CharacterDataUtils.GetCharacterHeartsNeededById(characterId) > 0;
    }

    public void TryLevelUpCharacter()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_purchase");
        if (TutorialManager.Instance.InTutorialMode)
            TutorialManager.Instance.PerformTutorialAction(TutorialActionType.LevelUpCharacterTapped);
        // Hearts are checked first, so a player who lacks both hearts and currency sees only the
        // hearts modal. While a request is pending, false is passed and nothing is sent.
        if (!TellMissingHearts() && !OpenInsufficientCurrencyIfNeeded())
            FinishPurchaseOfCharacterUpgrade(!m_RequestInFlight);
    }

    /// <summary>Returns true when the player has too little currency and the store was opened.</summary>
    public bool OpenInsufficientCurrencyIfNeeded() =>
        StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            m_CurrencyCosts,
            $"character{m_CharacterId}_level{m_NextCharacterLevel}",
            StoreUIUtils.CreateIconFromAssetInfo(
                StaticConfigController.Instance.GetCharacterById(m_CharacterId)?.GetIcon("character_library")),
            (isEnough, _) => FinishPurchaseOfCharacterUpgrade(isEnough && !m_RequestInFlight),
            StoreUIUtils.LoadSpriteFromAtlas(kVenueStoreBundleName, kVenueStoreAtlasName, "icon_happiness_category"))
        != StoreUIUtils.OpenICFlowResult.None;

    /// <summary>
    /// Reached directly when the cost is covered, or later through the callback of the store flow,
    /// hence the check that this component still exists.
    /// </summary>
    public void FinishPurchaseOfCharacterUpgrade(bool success)
    {
        if (!success || this == null)
            return;
        // Set before the request is issued, so that even an immediate answer finds it set and
        // leaves it cleared.
        m_RequestInFlight = true;
        // Quest banners would cover the celebration.
        ProgressToasterController.Instance.InihibitToasters();
        CharacterHttpController.Instance.IssueCharacterLevelUpRequest(
            m_CharacterId, m_NextCharacterLevel, OnCharacterLevelUp);
    }

    /// <summary>
    /// A failed request is sorted by its message: one that contains "heart" leads to the hearts
    /// modal, any other to the currency check. The comparison is case-sensitive, so "Heart" would
    /// take the currency path.
    /// </summary>
    public void OnCharacterLevelUp(bool success, CharacterUpgradeResponse? answer, string message)
    {
        // Cleared on success and failure alike, or the button would send no further request.
        m_RequestInFlight = false;
        if (success)
            Celebrate(answer!);
        else if (message.Contains("heart", StringComparison.Ordinal))
            TellMissingHearts();
        else
            OpenInsufficientCurrencyIfNeeded();
        // Ends the hold on toasters that began with the request, so it has to follow all three
        // branches.
        ProgressToasterController.Instance.AllowToasters();
    }

    protected override void Created()
    {
        m_Button = GetComponent<Button>();
        if (m_Button != null)
            m_Button.Clicked.Add(TryLevelUpCharacter);
    }

    /// <summary>Runs before the player data is updated, so it still has the previous level.</summary>
    private void Celebrate(CharacterUpgradeResponse answer)
    {
        if (StaticConfigController.Instance.GetCharacterById(m_CharacterId) is not { } character
            || CharacterDataUtils.GetCharacterData(m_CharacterId) is not { } data)
            return;
        // Returns the preview to the guest's own skin before the flourish is posted.
        CharacterLibraryResetPreviewSkinEvent.Post(data, character);
        // A missing next level and a rewardId of -1 are treated alike: the error is logged and
        // there is no flourish.
        if (CharacterDataUtils.GetNextCharacterLevel(data, character) is not { rewardId: not -1 and var rewardId })
        {
            DebugUtils.LogError($"Missing character level data for characterId: {m_CharacterId}  level: {data.Level}");
            return;
        }
        CharacterLibraryDisplayLevelUpFlourishEvent.Post(
            data, character, answer.Rewards, RewardManager.Instance.GetRewardSync(rewardId));
        AudioManager.Instance.PlaySound("event:/sfx/character_library/level_up_flourish");
        VeskaCentralServicesManager.Instance.SetProfileServiceMapValue(
            "Characters", $"character{m_CharacterId}", data.Level);
    }

    /// <summary>
    /// Opens the modal only for a positive number, which also keeps the cast to uint from wrapping.
    /// The result tells the caller whether to stop.
    /// </summary>
    private bool TellMissingHearts()
    {
        var missing = CharacterDataUtils.GetCharacterHeartsNeededById(m_CharacterId);
        if (missing > 0)
            InsufficientHeartsModalManager.Instance.ShowModal((uint)missing);
        return missing > 0;
    }
}
