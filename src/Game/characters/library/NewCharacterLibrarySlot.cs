/*
 * Shows one guest as a slot in a list and keeps it current through events. Populate stores the
 * guest, and RefreshElements derives the slot state from config and data and redraws everything
 * that depends on it. Tapping does not select the slot directly: it posts a selection event, which
 * the enabled slots receive and compare with their own guest. Data updates refresh the matching
 * slot, while currency changes only re-evaluate the level-up marks. The subscriptions last only
 * while the slot is enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Guest in a list. Tapping shows the guest on the stage.</summary>
public sealed class NewCharacterLibrarySlot : Component
{
    private const string Sounds = "event:/sfx/general_ui/tap_generic_";

    [Authored] internal Image m_CharacterIcon;
    [Authored] internal Label m_CharacterLevelText;

    /// <summary>Background of the level label.</summary>
    [Authored] internal SceneObject m_LevelBadge;

    [Authored] internal Animator m_Animator;
    [Authored] internal SceneObject m_LevelUpImage, m_LockedElements;

    /// <summary>Marks a level-up that the button in town counts.</summary>
    [Authored] internal SceneObject m_NewLevelUpMark;
    [Authored] internal SceneObject? m_HeartIcon, m_MaxLevelText;

    /// <summary>Background of the hearts.</summary>
    [Authored] internal SceneObject? m_Tray;

    [Authored] internal ProgressBarMeter? m_HeartMeter;
    [Authored] internal Button m_Button;
    [Authored] internal CharacterColourFrames m_Frames = new();
    [Authored] internal SceneObject m_FrameAnimal, m_FrameLocked, m_SelectedFrame, m_NotificationBadge;
    [Authored] internal Label m_NameText;

    /// <summary>
    /// Kept even if Populate gets no data, so that a later Refresh can look the data up by its id.
    /// </summary>
    private Character? m_CharacterConfig;
    private CharacterData? m_CharacterData;
    /// <summary>
    /// Set only in RefreshElements. Taps, hearts and level-up marks rely on it, so it must be
    /// computed before they are updated.
    /// </summary>
    private CharacterSlotState m_CurrentState;
    private bool m_IsSelected;

    public CharacterSlotState GetCurrentState() => m_CurrentState;

    public Character? GetConfig() => m_CharacterConfig;

    public CharacterData? GetCharacterData() => m_CharacterData;

    /// <param name="slotPrefixId">Prefix of its button's name, by which tutorials find it.</param>
    public void Populate(Character characterConfig, CharacterData? characterData, string slotPrefixId)
    {
        m_CharacterConfig = characterConfig;
        if (characterData is null)
            return;
        m_CharacterData = characterData;
        // Tutorials depend on this name, and the prefix keeps the same guest's buttons in
        // different lists apart.
        m_Button.SceneObject.Name = $"{slotPrefixId}character_{characterData.id}_button";
        m_NameText.Text = StringManager.Instance.GetName(characterConfig);
        RefreshElements();
        SetSlotSelected(false);
        // SetSlotSelected does nothing when the slot already counts as unselected, so a frame that
        // is active from the start has to be hidden here.
        GameObjectUtils.LazySetActive(m_SelectedFrame, false);
    }

    /// <param name="characterData">Null for the current player data.</param>
    public void Refresh(CharacterData? characterData)
    {
        if (m_CharacterConfig is null)
            return;
        m_CharacterData = characterData ?? CharacterDataUtils.GetCharacterData(m_CharacterConfig.id);
        RefreshElements();
    }

    public void OnSlotButtonPressed()
    {
        // A locked guest is never put on the stage by a tap: the slot explains the lock and posts
        // no selection.
        if (m_CurrentState == CharacterSlotState.kLocked)
        {
            PlayAnimation("locked");
            AudioManager.Instance.PlaySound(Sounds + "negative_1");
            ExplainLock();
            return;
        }
        CharacterLibrarySlotSelectedEvent.Post(SceneObject, slotShouldIgnore: false);
        // Leaves the overview of all guests, so that the chosen guest can be seen.
        CharacterLibraryViewAllEnabledEvent.Post(false);
    }

    public void SetSlotSelected(bool selected)
    {
        if (selected == m_IsSelected)
            return;
        m_IsSelected = selected;
        GameObjectUtils.LazySetActive(m_SelectedFrame, selected);
    }

    public void PlayAnimation(string animName) => m_Animator.Play(animName);

    protected override void Enabled()
    {
        GameEventManager.AddObserver<CharacterLibrarySlotSelectedEvent>(OnSlotSelected);
        GameEventManager.AddObserver<CharacterDataUpdateEvent>(OnCharacterUpdated);
        GameEventManager.AddObserver<ChangePlayerCurrencyEvent>(OnCurrencyChanged);
        LocalSaveManager.Instance.CharacterSkinsUnviewedCountChangedEvent += UpdateNotificationBadge;
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<CharacterLibrarySlotSelectedEvent>(OnSlotSelected);
        GameEventManager.RemoveObserver<CharacterDataUpdateEvent>(OnCharacterUpdated);
        GameEventManager.RemoveObserver<ChangePlayerCurrencyEvent>(OnCurrencyChanged);
        LocalSaveManager.Instance.CharacterSkinsUnviewedCountChangedEvent -= UpdateNotificationBadge;
        // A disabled slot misses selection events, so it drops its highlight instead of coming
        // back with an outdated one.
        SetSlotSelected(false);
    }

    private void ExplainLock()
    {
        // The bubble is optional: without a pool above this slot, or without a bubble from it, no
        // message appears.
        var pool = SceneObject.FindAbove<MessageBubblePool>();
        var bubble = pool == null ? null : pool.GetBubbleFromPool();
        if (bubble == null)
            return;
        bubble.Transform.Position = Transform.Position;
        var texts = StringManager.Instance;
        bubble.DisplayMessage(texts.GetString("VenueStore:GuestLocked:Message", [texts.GetName(m_CharacterConfig)]));
    }

    /// <summary>Highlights the guest on the stage, also when they were chosen in another list.</summary>
    private void OnSlotSelected(GameEvent e)
    {
        var choice = (CharacterLibrarySlotSelectedEvent)e;
        var slot = choice.selectedSlot == null
            ? null
            : choice.selectedSlot.FindBelow<NewCharacterLibrarySlot>(withInactive: true);
        if (slot == null)
            return;
        // Compares guests, not slots, so the same guest is highlighted in both lists and other
        // guests lose their highlight.
        SetSlotSelected(slot.m_CharacterConfig == m_CharacterConfig);
        // Only the slot that was chosen plays the sound, so it is heard once. Automatic choices
        // such as SelectFirst set slotShouldIgnore and stay silent.
        if (slot == this && !choice.slotShouldIgnore)
            AudioManager.Instance.PlaySound(Sounds + "select");
    }

    /// <summary>The book shows whoever was updated last, for example after winning clothes for them.</summary>
    private void OnCharacterUpdated(GameEvent e)
    {
        if (((CharacterDataUpdateEvent)e).newCharacterData is not { } data || m_CharacterConfig is null)
            return;
        // Runs in each enabled slot that has a guest, so an update for one guest also deselects
        // the others.
        SetSlotSelected(data.id == m_CharacterConfig.id);
        // Only the slot whose data has this id takes over the new data; the rest need no redraw.
        if (data.id == m_CharacterData?.id)
            Refresh(data);
    }

    private void RefreshElements()
    {
        if (m_CharacterConfig is not { } character || m_CharacterData is not { } data)
            return;
        // A locked guest with an available journal entry is not passed on as locked, so the slot
        // can still be opened to read it.
        m_CurrentState = CharacterDataUtils.GetSlotState(
            data, character,
            CharacterDataUtils.IsCharacterCurrentlyLocked(data) && !CharacterDataUtils.IsJournalEntryAvailable(data));
        var isLocked = m_CurrentState == CharacterSlotState.kLocked;
        // Specialist and Goon guests have no levels, so their level label, badge and maximum text
        // are left out.
        var hasLevels = character.type is not (Character.Type.Specialist or Character.Type.Goon);
        ShowFrame(character.type, isLocked);
        if (hasLevels)
            m_CharacterLevelText.Localize("ProgressModal:CharacterLibrarySlot:Level", data.Level);
        GameObjectUtils.LazySetActive(m_LevelBadge, hasLevels && !isLocked);
        ShowHearts(character, data);
        MarkNewLevelUp();
        GameObjectUtils.LazySetActive(m_LockedElements, isLocked);
        // Guests without levels still need the tray while they are locked.
        GameObjectUtils.LazySetActive(m_Tray, hasLevels || isLocked);
        GameObjectUtils.LazySetActive(m_HeartIcon, m_CurrentState == CharacterSlotState.kNormal);
        GameObjectUtils.LazySetActive(m_MaxLevelText, hasLevels && m_CurrentState == CharacterSlotState.kMaxLevel);
        if (CharacterDataUtils.GetPortrait(character) is { } portrait)
            StoreUIUtils.LoadImageFromBundle(m_CharacterIcon, portrait.bundle, portrait.name);
        // Set on each refresh, so the tint also goes away when the guest is unlocked.
        m_CharacterIcon.Colour = LockedTint.For(isLocked);
        UpdateNotificationBadge();
    }

    private void ShowFrame(Character.Type type, bool isLocked)
    {
        // Exactly one kind of frame is meant to show: locked wins over type, then Specialist has
        // the animal frame, and the others a coloured one. A locked Specialist thus gets only the
        // locked frame.
        if (isLocked || type == Character.Type.Specialist)
            m_Frames.Hide();
        else
            m_Frames.Show(type);
        GameObjectUtils.LazySetActive(m_FrameAnimal, !isLocked && type == Character.Type.Specialist);
        GameObjectUtils.LazySetActive(m_FrameLocked, isLocked);
    }

    private void ShowHearts(Character character, CharacterData data)
    {
        if (m_HeartMeter == null)
            return;
        // The meter stays visible when a level-up is ready, whereas the heart icon is shown only
        // in the normal state.
        var isShown = m_CurrentState is CharacterSlotState.kNormal or CharacterSlotState.kUpgrade;
        m_HeartMeter.SceneObject.IsActive = isShown;
        // A maximum of 0 gives no usable fraction, so the progress is left untouched.
        if (isShown && CharacterDataUtils.GetCharacterHeartsProgress(data, character) is { maxProgress: > 0 } hearts)
            m_HeartMeter.SetProgress(hearts);
    }

    /// <summary>
    /// Spending or earning currency can change whether a level-up is possible now. The slot state
    /// itself is not computed again here.
    /// </summary>
    private void OnCurrencyChanged(GameEvent e) => MarkNewLevelUp();

    private void MarkNewLevelUp()
    {
        var canLevelUp = m_CurrentState == CharacterSlotState.kUpgrade
            && CharacterDataUtils.CanLevelUpNow(m_CharacterData!, m_CharacterConfig!);
        GameObjectUtils.LazySetActive(m_LevelUpImage, canLevelUp);
        GameObjectUtils.LazySetActive(m_NewLevelUpMark, canLevelUp);
        // Displaying the mark already counts as viewing it. It is stored for the level to be
        // reached: a guest at level 3 is saved with 4.
        if (canLevelUp)
            LocalSaveManager.Instance.MarkCharacterUpgradeViewed(m_CharacterData!.id, m_CharacterData.Level + 1);
    }

    /// <summary>
    /// One unviewed skin among the owned ones is enough; without data the badge is hidden.
    /// </summary>
    private void UpdateNotificationBadge() => GameObjectUtils.LazySetActive(
        m_NotificationBadge,
        m_CharacterData is { } data && data.OwnedSkins.Any(LocalSaveManager.Instance.IsCharacterSkinIdUnviewed));
}
