/*
 * Runs the guest library screen by turning events from the row, the skins and the level-up parts
 * into calls on the child views. Started fills the row and picks the guest to show first.
 * Selecting a slot and receiving new player data both end in Refresh, which fills the stage, name,
 * skins, loyalty and journal in a fixed order. The overlays for all guests, the loyalty card, the
 * level-up and the tips start hidden, and each is switched by its own event. Observers and the
 * back button action live from Enabled to Disabled, so the two methods must list the same
 * handlers.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Guest library: one guest on the stage, details in the book beside it, and all others in a row below. Its parts
/// communicate by events.
/// </summary>
public sealed class NewCharacterLibrary : Component
{
    /// <summary>
    /// Prefix for the sounds of this screen; general interface sounds are given by their full path.
    /// </summary>
    private const string Sounds = "event:/sfx/character_library/";

    /// <summary>Labels for the guest on the stage; the second is used for animals.</summary>
    [Authored] internal Label m_SelectedCharacterName, m_AnimalBannerText;

    /// <summary>Has the tabs "CharactersTab" and "CollectionsTab".</summary>
    [Authored] internal SceneObject m_ViewAllCharactersParent;

    [Authored] internal NewCharacterLibrarySkinsGroup m_SkinsGroup;
    [Authored] internal CharacterJournalScroller m_JournalScroller;
    [Authored] internal NewCharacterLibraryLoyaltyScroller m_LoyaltyScroller;
    [Authored] internal SceneObject m_LoyaltyCardParent;
    /// <summary>
    /// Refresh keeps exactly one of the two active, the second for guests of type Goon and the
    /// first for all other types.
    /// </summary>
    [Authored] internal SceneObject m_characterBackgroundNormal, m_characterBackgroundGoon;
    [Authored] internal NewCharacterLibraryLevelUpGroup m_levelUpGroup;
    [Authored] internal NewCharacterLibraryLoyaltyAndJournal m_LoyaltyAndJournal;
    [Authored] internal NewCharacterLibraryCharacterView m_CharacterView;
    /// <summary>
    /// Holds the NewCharacterLibraryLevelUpFlourish, which is looked up below it even while
    /// inactive.
    /// </summary>
    [Authored] internal SceneObject m_LevelUpFlourishObject;
    [Authored] internal Animator m_CanvasAnimator;
    [Authored] internal SceneObject m_LoyaltyTipsObject;
    /// <summary>
    /// Hidden when the tips are opened with an empty condition, so that no empty frame is left.
    /// </summary>
    [Authored] internal SceneObject m_LoyaltyConditionParent;
    [Authored] internal Label m_LoyaltyCondition;

    /// <summary>Developers only.</summary>
    [Authored] internal SceneObject m_CheatsButton;

    /// <summary>
    /// Looked up on this object in Started. It is null before that or when the component is
    /// missing, so each use checks it.
    /// </summary>
    private NewCharacterLibraryScrollerHorizontal? m_CharacterScrollerComponent;

    /// <summary>Usual position of the name.</summary>
    private Vector2? m_NamePlace;

    /// <summary>Returns to the screen below; null for the town.</summary>
    internal Action? WayBack { get; set; }

    /// <summary>Guest on the stage at first; −1 for the first of the row.</summary>
    internal int FirstCharacterId { get; set; } = -1;

    /// <summary>
    /// Has no effect before Started has found the row. To open the screen at a certain guest, set
    /// FirstCharacterId instead, which Started passes on to this method.
    /// </summary>
    public void ScrollToCharacter(int characterId)
    {
        if (m_CharacterScrollerComponent != null)
            m_CharacterScrollerComponent.ScrollToCharacter(characterId);
    }

    /// <summary>
    /// Names no tab, so the event's own default decides which one opens; the collections button
    /// below names its tab.
    /// </summary>
    public void OnViewAllCharactersButtonPressed() => CharacterLibraryViewAllEnabledEvent.Post(true);

    public void OnViewAllCollectionsButtonPressed() =>
        CharacterLibraryViewAllEnabledEvent.Post(true, "CollectionsTab");

    /// <summary>
    /// Also runs for the Android back button while the screen is enabled, so that both ways out
    /// share the sound, the log entry and the music change.
    /// </summary>
    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        SwrveManager.Instance.LogInAppPlacementEvent("TodoList.Close");
        if (WayBack is null)
            SceneManager.Instance.ChangeScene(ScenePaths.kMap);
        else
            WayBack();
        MusicManager.Instance.ResumeInTown();
    }

    /// <summary>
    /// Only posts the event; OnLoyaltyTips does the hiding, so closing takes the same path as
    /// opening.
    /// </summary>
    public void OnLoyaltyTipsCloseButtonPressed() => CharacterLibraryLoyaltyTipsDisplayEvent.Post(false);

    /// <summary>Developers only.</summary>
    public void OnCharacterCheatsButtonPressed() => SceneManager.Instance.PushScene(ScenePaths.kCharacterCheats);

    public void PlayAnimation(string clip) => m_CanvasAnimator.Play(clip);

    protected override void Started()
    {
        m_CharacterScrollerComponent = GetComponent<NewCharacterLibraryScrollerHorizontal>();
        if (m_CharacterScrollerComponent != null)
        {
            // The row must be filled before a guest can be selected in it or scrolled to.
            m_CharacterScrollerComponent.Populate();
            m_CharacterScrollerComponent.SelectFirst();
            // Any id from 0 up counts as a wish. With −1 the selection of the first guest stands;
            // with 12 the first is selected and the row then scrolls to guest 12.
            if (FirstCharacterId >= 0)
                ScrollToCharacter(FirstCharacterId);
        }
        // Hides the overlays whatever state they have in the scene; their event handlers open them
        // later.
        foreach (var overlay in (SceneObject?[])
            [m_ViewAllCharactersParent, m_LoyaltyCardParent, m_LevelUpFlourishObject, m_LoyaltyTipsObject])
            GameObjectUtils.LazySetActive(overlay, false);
        GameObjectUtils.LazySetActive(m_CheatsButton, CheatsController.Instance.Enabled);
        PlayAnimation("intro");
        AudioManager.Instance.PlaySound(Sounds + "character_library_invoke");
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.CharacterLibraryLoaded);
        // Asks for the music only when another state is current, so that music already playing is
        // not requested again.
        if (MusicManager.Instance.CurrentMusicState != MusicManager.MusicState.MapGlobalStore)
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapGlobalStore);
    }

    protected override void Enabled()
    {
        GameEventManager.AddObserver<CharacterLibrarySlotSelectedEvent>(OnSlotSelected);
        GameEventManager.AddObserver<CharacterLibrarySkinSelectedEvent>(OnSkinSelected);
        GameEventManager.AddObserver<CharacterDataUpdateEvent>(OnCharacterUpdated);
        GameEventManager.AddObserver<CharacterLibraryDisplayLevelUpFlourishEvent>(OnDisplayFlourish);
        GameEventManager.AddObserver<CharacterLibraryDismissLevelUpFlourishEvent>(OnDismissFlourish);
        GameEventManager.AddObserver<CharacterLibraryViewAllEnabledEvent>(OnViewAll);
        GameEventManager.AddObserver<CharacterLibraryLoyaltyCardEnabledEvent>(OnLoyaltyCard);
        GameEventManager.AddObserver<CharacterLibraryLoyaltyTipsDisplayEvent>(OnLoyaltyTips);
        // The same method is handed to Disabled for removal. A lambda here could not be matched
        // there and would leave the action registered.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(
            OnCloseButtonPressed, popActionOnBackButtonPressed: true);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<CharacterLibrarySlotSelectedEvent>(OnSlotSelected);
        GameEventManager.RemoveObserver<CharacterLibrarySkinSelectedEvent>(OnSkinSelected);
        GameEventManager.RemoveObserver<CharacterDataUpdateEvent>(OnCharacterUpdated);
        GameEventManager.RemoveObserver<CharacterLibraryDisplayLevelUpFlourishEvent>(OnDisplayFlourish);
        GameEventManager.RemoveObserver<CharacterLibraryDismissLevelUpFlourishEvent>(OnDismissFlourish);
        GameEventManager.RemoveObserver<CharacterLibraryViewAllEnabledEvent>(OnViewAll);
        GameEventManager.RemoveObserver<CharacterLibraryLoyaltyCardEnabledEvent>(OnLoyaltyCard);
        GameEventManager.RemoveObserver<CharacterLibraryLoyaltyTipsDisplayEvent>(OnLoyaltyTips);
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
    }

    private void OnSlotSelected(GameEvent e)
    {
        var selected = ((CharacterLibrarySlotSelectedEvent)e).selectedSlot;
        // The slot component may sit on an inactive object below the selected one. When nothing is
        // selected or no slot is found, the details stay as they are.
        var slot = selected == null ? null : selected.FindBelow<NewCharacterLibrarySlot>(withInactive: true);
        if (slot != null)
            Refresh(slot.GetConfig(), slot.GetCharacterData());
    }

    private void OnCharacterUpdated(GameEvent e)
    {
        var data = ((CharacterDataUpdateEvent)e).newCharacterData;
        // The event carries only the progress, so the matching config is looked up by its id;
        // Refresh ignores a guest without one.
        if (data is not null)
            Refresh(CharacterDataUtils.GetCharacterConfig(data.id), data);
    }

    private void Refresh(Character? config, CharacterData? data)
    {
        if (config is null || data is null)
            return;
        // −1 means that no skin was picked just now, so the view decides: it keeps a skin being
        // tried on by the same guest, puts it on if it has been won, and otherwise shows the worn
        // one.
        m_CharacterView.Populate(config, data, skinOverrideId: -1, isLockedSkin: false);
        GameObjectUtils.LazySetActive(m_characterBackgroundNormal, config.type != Character.Type.Goon);
        GameObjectUtils.LazySetActive(m_characterBackgroundGoon, config.type == Character.Type.Goon);
        ShowName(config);
        m_SkinsGroup.Populate(config, data);
        // Removes the previous guest's entries before the other parts are filled; the new ones
        // follow only at the end.
        m_JournalScroller.ClearEntries();
        m_LoyaltyScroller.Populate(config, data);
        m_levelUpGroup.Populate(config, data);
        m_LoyaltyAndJournal.Populate(config, data);
        // Comes after the tab selection, because entries count as read when their page is open.
        m_JournalScroller.Populate(config, data, data.LocIdJournal);
    }

    private void ShowName(Character config)
    {
        var (name, isAnimal) = (StringManager.Instance.GetName(config), config.type == Character.Type.Specialist);
        // One label gets the name and the other is emptied, so that no name of the previous guest
        // remains. Only guests of type Specialist use the banner.
        m_SelectedCharacterName.Text = isAnimal ? "" : name;
        m_AnimalBannerText.Text = isAnimal ? name : "";
        // Without a level there is no heart at the left.
        m_NamePlace ??= m_SelectedCharacterName.Transform.AnchoredPosition;
        // The usual place is remembered once, before the first move. Were it read on each call, a
        // guest shown after a Goon would inherit the Goon's position, which is that of the banner.
        m_SelectedCharacterName.Transform.AnchoredPosition =
            config.type == Character.Type.Goon ? m_AnimalBannerText.Transform.AnchoredPosition : m_NamePlace.Value;
    }

    private void OnSkinSelected(GameEvent e)
    {
        var choice = (CharacterLibrarySkinSelectedEvent)e;
        // Without player data for this guest the stage stays unchanged and silent, but the skins
        // group below still learns of the choice.
        if (CharacterDataUtils.GetCharacterData(choice.characterConfig.id) is { } data)
        {
            m_CharacterView.Populate(choice.characterConfig, data, choice.skin.id, choice.locked);
            AudioManager.Instance.PlaySound(Sounds + "character_skin_equip");
        }
        m_SkinsGroup.OnSkinSelected(choice.characterConfig, choice.skin, choice.locked);
    }

    private void OnDisplayFlourish(GameEvent e)
    {
        var news = (CharacterLibraryDisplayLevelUpFlourishEvent)e;
        // The figure belongs to the stage's cache, so the flourish must copy it and not move or
        // destroy it.
        var figure = m_CharacterView.GetCharacterGraphicAfterLevelUp(news);
        m_LevelUpFlourishObject.IsActive = true;
        var flourish = m_LevelUpFlourishObject.FindBelow<NewCharacterLibraryLevelUpFlourish>(withInactive: true);
        if (flourish != null)
            flourish.Populate(news.characterConfig, news.characterData, news.rewards, news.rewardForClient, figure);
    }

    /// <summary>
    /// The flourish posts this event before it asks for the rewards window.
    /// </summary>
    private void OnDismissFlourish(GameEvent e)
    {
        GameObjectUtils.LazySetActive(m_LevelUpFlourishObject, false);
        PlayAnimation("level_up_display_text");
    }

    private void OnViewAll(GameEvent e)
    {
        var change = (CharacterLibraryViewAllEnabledEvent)e;
        m_ViewAllCharactersParent.IsActive = change.Enabled;
        // Closing needs no tab, animation or sound.
        if (!change.Enabled)
            return;
        var tabs = m_ViewAllCharactersParent.FindBelow<UITabGroup>(withInactive: true);
        if (tabs != null)
            tabs.SetActiveTab(change.TabName);
        PlayAnimation("view_all_intro");
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    private void OnLoyaltyCard(GameEvent e)
    {
        var change = (CharacterLibraryLoyaltyCardEnabledEvent)e;
        m_LoyaltyCardParent.IsActive = change.Enabled;
        var card = m_LoyaltyCardParent.FindBelow<NewCharacterLibraryLoyaltyCard>(withInactive: true);
        // On closing, only the visibility changes and the card keeps its last contents.
        if (change.Enabled && card != null)
            card.Populate(
                NewCharacterLibraryLoyaltyCard.LoyaltyCardContext.kCharacterLibrary, change.Config, change.Data,
                change.Venue, sourceCell: null);
    }

    private void OnLoyaltyTips(GameEvent e)
    {
        var change = (CharacterLibraryLoyaltyTipsDisplayEvent)e;
        var isShown = change.Enabled;
        GameObjectUtils.LazySetActive(m_LoyaltyTipsObject, isShown);
        if (isShown)
        {
            // Read only on opening, because the close button posts the event without a condition.
            m_LoyaltyCondition.Text = change.Condition;
            SceneNodeView.SetActive(m_LoyaltyConditionParent, change.Condition.Length > 0);
        }
        PlayAnimation("loyalty_tips");
        if (isShown)
            AudioManager.Instance.PlaySound(Sounds + "character_loyalty_sequence");
    }
}
