/*
 * Displays one guest in the grid and keeps its look in step with the player's data and the
 * selection. Populate and Refresh store the config and data, from which RefreshElements derives
 * m_CurrentState and the visible elements. A tap on an unlocked slot posts an event that reaches
 * all enabled slots, so the chosen one is highlighted and the former one returns to normal. Data
 * updates for the same guest refresh the slot, and a level-up flourish ends its selection.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Guest in the grid, with the requirements for the next level.</summary>
public sealed class CharacterLibrarySlot : Component
{
    [Authored] internal AsyncImageLAF m_CharacterIcon;
    [Authored] internal Label m_CharacterLevelText;
    [Authored] internal Animator m_Animator;
    [Authored] internal SceneObject m_LevelUpImage, m_MaxElements, m_LockedElements;
    [Authored] internal ProgressBarMeter m_HeartMeter;
    [Authored] internal Button m_Button;
    [Authored] internal Button? m_InfoButton;
    [Authored] internal CharacterLevelUpButton m_UpgradeButton;

    /// <summary>
    /// Derived in RefreshElements and read by taps and by the choice of highlight, so it is only as
    /// recent as the last refresh.
    /// </summary>
    private CharacterSlotState m_CurrentState;
    private Character? m_CharacterConfig;
    private CharacterData? m_CharacterData;
    private bool m_IsSelected;

    public CharacterSlotState GetCurrentState() => m_CurrentState;

    public Character? GetConfig() => m_CharacterConfig;

    public void Populate(Character characterConfig, CharacterData? characterData)
    {
        // Kept even without data, because Refresh needs the config to look up the data later.
        m_CharacterConfig = characterConfig;
        if (characterData is null)
            return;
        m_CharacterData = characterData;
        // Tutorials find them by these names.
        Name(m_Button, "button");
        Name(m_UpgradeButton, "upgrade_button");
        Name(m_InfoButton, "info_button");
        m_CharacterIcon.SetSpriteAsync(characterConfig.GetIcon("character_library"));
        RefreshElements();
        // Has an effect only when the slot was selected before, since SetSlotSelected ignores an
        // unchanged value.
        SetSlotSelected(false);

        void Name(Component? part, string name)
        {
            if (part != null)
                part.SceneObject.Name = $"character_{characterConfig.id}_{name}";
        }
    }

    /// <param name="characterData">Null for the current player data.</param>
    public void Refresh(CharacterData? characterData)
    {
        if (m_CharacterConfig is null)
            return;
        // The lookup may give null as well; RefreshElements then leaves the elements as they are.
        m_CharacterData = characterData ?? CharacterDataUtils.GetCharacterData(m_CharacterConfig.id);
        RefreshElements();
    }

    public void SetSlotSelected(bool selected)
    {
        // Several events can repeat the same value, and this keeps them from playing the animation
        // again.
        if (selected == m_IsSelected)
            return;
        m_IsSelected = selected;
        // The new order does not shift the grid, because CharacterLibraryScroller places the slots
        // by LocalPosition and not by sibling order.
        if (selected)
            SceneObject.SiblingIndex = int.MaxValue;
        // The maximum level is tested first, as no hearts are needed there. Below it the hearts
        // alone decide, so a guest with enough hearts gets "Highlighted" even if the player lacks
        // the currency.
        Play(!selected ? "normal"
            : m_CurrentState == CharacterSlotState.kMaxLevel ? "highlighted_max_level"
            : CharacterDataUtils.DoesCharacterHaveEnoughHeartsToLevelUp(m_CharacterData, m_CharacterConfig)
                ? "Highlighted" : "highlighted_not_enough_hearts");
    }

    public void OnSlotButtonPressed()
    {
        // A locked guest only plays its animation and a sound. No event is posted, so the present
        // selection stays.
        if (m_CurrentState != CharacterSlotState.kLocked)
        {
            CharacterLibrarySlotSelectedEvent.Post(SceneObject, slotShouldIgnore: false);
            return;
        }
        Play("locked");
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
    }

    protected override void Enabled()
    {
        GameEventManager.AddObserver<CharacterLibrarySlotSelectedEvent>(OnSlotSelectedEvent);
        GameEventManager.AddObserver<CharacterDataUpdateEvent>(RefreshCharacterDetails);
        GameEventManager.AddObserver<CharacterLibraryDisplayLevelUpFlourishEvent>(OnDisplayLevelUpFlourish);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<CharacterLibrarySlotSelectedEvent>(OnSlotSelectedEvent);
        GameEventManager.RemoveObserver<CharacterDataUpdateEvent>(RefreshCharacterDetails);
        GameEventManager.RemoveObserver<CharacterLibraryDisplayLevelUpFlourishEvent>(OnDisplayLevelUpFlourish);
        // A disabled slot no longer hears about other selections, so it gives up its own here and
        // does not come back highlighted beside another one.
        SetSlotSelected(false);
    }

    private void OnSlotSelectedEvent(GameEvent e)
    {
        var choice = (CharacterLibrarySlotSelectedEvent)e;
        // An event to be ignored, or one without a slot, keeps the selection as it is. Otherwise
        // each slot compares itself with the chosen one, which also deselects the former.
        if (!choice.slotShouldIgnore && choice.selectedSlot != null)
            SetSlotSelected(choice.selectedSlot == SceneObject);
    }

    private void RefreshCharacterDetails(GameEvent e)
    {
        var data = ((CharacterDataUpdateEvent)e).newCharacterData;
        // Updates for other guests are filtered out by id. A null update passes only for a slot
        // that has no data itself, and Refresh then looks up the player's data.
        if (m_CharacterConfig is not null && data?.id == m_CharacterData?.id)
            Refresh(data);
    }

    private void OnDisplayLevelUpFlourish(GameEvent e) => SetSlotSelected(false);

    private void RefreshElements()
    {
        if (m_CharacterConfig is not { } character || m_CharacterData is not { } data)
            return;
        // Comes before the elements, since most of them are switched by this state.
        m_CurrentState = CharacterDataUtils.GetSlotState(
            data, character, CharacterDataUtils.IsCharacterCurrentlyLocked(data));
        var isLocked = m_CurrentState == CharacterSlotState.kLocked;
        m_CharacterLevelText.Localize("ProgressModal:CharacterLibrarySlot:Level", data.Level);
        SceneNodeView.SetActive(m_CharacterLevelText, !isLocked);
        // Hidden for locked guests and at the maximum level, where there is no progress to show.
        SceneNodeView.SetActive(
            m_HeartMeter, m_CurrentState is CharacterSlotState.kNormal or CharacterSlotState.kUpgrade);
        // A maximum of 0 is left out, so the meter is not given an empty range.
        if (CharacterDataUtils.GetCharacterHeartsProgress(data, character) is { maxProgress: > 0 } hearts)
            m_HeartMeter.SetProgress(hearts);
        // The button gets the level to be reached: a guest at level 3 passes 4. Without a cost the
        // button is not updated.
        if (CharacterDataUtils.GetCharacterNextLevelUpCost(data, character) is { } cost)
            m_UpgradeButton.SetInfo(character.id, data.Level + 1, cost);
        GameObjectUtils.LazySetActive(m_LevelUpImage, m_CurrentState == CharacterSlotState.kUpgrade);
        GameObjectUtils.LazySetActive(m_MaxElements, m_CurrentState == CharacterSlotState.kMaxLevel);
        GameObjectUtils.LazySetActive(m_LockedElements, isLocked);
        m_CharacterIcon.NewImageSlot.Colour = LockedTint.For(isLocked);
    }

    private void Play(string state) => m_Animator.Play(state);
}
