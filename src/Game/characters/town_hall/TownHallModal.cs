/*
 * Runs the town hall screen from opening to closing. ShowTabCategoryItem only stores its choice
 * until Started has run, and Started opens it through SwitchTabs, which later changes of tab use
 * too. Started also hides the sign and bystanders and moves the camera to the hall; when the move
 * reports back, the map is confined and TryShowModal enables closing once the atlas is ready or
 * has failed. Destroyed undoes the changes to the map, even if the close button was not used.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Screen where the player chooses the looks of the town hall and sees the keepsakes. The hall stands beside the tabs
/// and previews each look.
/// </summary>
public sealed partial class TownHallModal : Component
{
    /// <summary>Index of the tab with the looks.</summary>
    public const int CustomizeTab = 1;

    /// <summary>
    /// HasPart recognises the hall's groups by this prefix, so a new part needs a group name that
    /// starts with it.
    /// </summary>
    private const string Groups = "ts_townhall_", MiddleGroup = Groups + "middle";
    private const string LimitsName = "PanZoomLimitsDuringTownHallUI", SignName = "townhall_sign";
    private const string Sounds = "event:/sfx/map/common_ui/";

    /// <summary>Alpha of a disabled filter.</summary>
    private const float DisabledAlpha = 0.5f;

    private const int RandomChoices = 4;

    [Authored] internal TownHallTab[] m_Tabs = [];
    [Authored] internal StaticCurrencyHud m_CurrencyHud;

    /// <summary>Counter and toggle.</summary>
    [Authored] internal SceneObject m_Filter;

    [Authored] internal Button m_ToggleButton;
    [Authored] internal SceneObject m_ToggleOffContainer;
    [Authored] internal SceneObject m_ToggleOnContainer;
    [Authored] internal Label m_TitleLabel;
    [Authored] internal Label m_ProgressCounter;

    /// <summary>Map item groups of the hall's parts, in category order.</summary>
    [Authored] internal int[] m_TownHallMapGroupIds = [];

    /// <summary>
    /// Holds group ids, not a count of changes: marking a group twice still takes only one removal
    /// to clear it.
    /// </summary>
    private readonly HashSet<int> m_MapItemChangeInProgress = [];
    private TownHallTab? m_SelectedTab;
    private bool m_SelectionInitialized;
    /// <summary>
    /// A value of −1 is valid here, since GetTab turns it into the first tab.
    /// </summary>
    private int m_SelectedTabIndex = -1;
    private int m_SelectedCategory = -1;
    private object? m_SelectedItem;
    /// <summary>
    /// Set only while this screen has a limit pushed on the map input, so that ReleaseLimits pops
    /// just its own, and once.
    /// </summary>
    private MapPanZoomLimits? m_TownHallPanZoomLimit;
    private SceneObject? m_Sign;
    private MapCharacterManager? m_People;

    /// <summary>True once the opening animation has finished.</summary>
    public bool ModalSettled { get; private set; }

    public IReadOnlyList<int> TownHallMapGroupIds => m_TownHallMapGroupIds;

    /// <summary>
    /// Returns true for a part of the hall, which only this screen shows. All other places are in town.
    /// </summary>
    public static bool HasPart(MapItemGroup group) => group.name.StartsWith(Groups, StringComparison.Ordinal);

    /// <param name="category">−1 for the item's category, or the default one.</param>
    /// <param name="specificItem">Look or part of the hall.</param>
    public void ShowTabCategoryItem(int tabIndex, int category, object? specificItem)
    {
        // Before Started has run, the choice is only kept, and a later call replaces an earlier
        // one.
        if (!m_SelectionInitialized)
            (m_SelectedTabIndex, m_SelectedCategory, m_SelectedItem) = (tabIndex, category, specificItem);
        else if (m_Tabs.Length > 0)
            SwitchTabs(GetTab(tabIndex), category, specificItem);
    }

    public void SwitchTabs(TownHallTab newTab, int category, object? specificItem)
    {
        // Compared before m_SelectedTab is replaced; choosing the open tab again makes no sound
        // but still selects the category.
        if (newTab != m_SelectedTab)
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_tab_2");
        m_SelectedTab = newTab;
        HideRightPanel();
        // Everything is hidden and disabled before the new tab is enabled. The category is
        // selected last, so that its page is already active and whatever it shows in the right
        // panel is not hidden again.
        foreach (var tab in m_Tabs)
            tab.DisableTab();
        newTab.EnableTab();
        m_Filter.IsActive = newTab.Contents.HasFilter;
        MementoDisplay.CloseImmediately();
        newTab.Contents.SelectCategory(category, specificItem);
    }

    /// <summary>Updates the badge on the page's tab.</summary>
    public void UpdateBadgeLabel(TownHallTabContents contents)
    {
        foreach (var tab in m_Tabs.Where(tab => tab.Contents == contents))
            tab.UpdateBadgeLabel();
    }

    public void UpdateTitle(string key) => m_TitleLabel.Localize(key);

    public void UpdateCounterLabel(int count, int total) =>
        m_ProgressCounter.Text = StringUtils.FormatNumbers($"{count}/{total}");

    /// <summary>Updates the filter shared by all pages.</summary>
    public void UpdateToggle(bool enabled, bool toggleOn)
    {
        m_ToggleButton.IsInteractable = enabled;
        SceneNodeView.SetActive(m_ToggleOffContainer, !toggleOn);
        SceneNodeView.SetActive(m_ToggleOnContainer, toggleOn);
        var shown = toggleOn ? m_ToggleOnContainer : m_ToggleOffContainer;
        // Alpha is written in both cases, because images dimmed earlier must return to full
        // strength when the filter is enabled again.
        foreach (var image in shown.FindAllBelow<Image>())
            image.Colour = Colour.White.WithAlpha(enabled ? 1 : DisabledAlpha);
    }

    public void ToggleButtonTapped()
    {
        if (m_SelectedTab != null)
            m_SelectedTab.Contents.ToggleButtonTapped();
    }

    public void EnableCloseButton(bool enable) =>
        m_CurrencyHud.FindItem(AStoreView.kHudItemName_CloseButton)?.SetShouldShow(enable);

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        // If the scene cannot be popped the screen stays open, so the pages are not told and the
        // camera limits remain.
        if (!SceneManager.Instance.PopScene(SceneObject.Scene))
            return;
        foreach (var tab in m_Tabs)
            tab.Contents.OnCloseButtonPressed();
        AudioManager.Instance.PlaySound(Sounds + "map_object_exit_selection_mode");
        // Comes before the camera returns, as the hall's limits would otherwise still apply on the
        // way back.
        ReleaseLimits();
        MapCameraManager.Instance.ReturnToFirstView();
    }

    public void OnAndroidBackButtonPressed() => OnCloseButtonPressed();

    public void SetMapItemChangeInProgress(int groupId, bool value)
    {
        if (value)
            m_MapItemChangeInProgress.Add(groupId);
        else
            m_MapItemChangeInProgress.Remove(groupId);
    }

    public bool IsMapItemChangeInProgress(int groupId) => m_MapItemChangeInProgress.Contains(groupId);

    /// <summary>Area of the screen beside the tabs, in fractions.</summary>
    public Rect GetDisplayAreaRect()
    {
        var canvas = SceneObject.FindAbove<Canvas>();
        if (canvas == null)
            return new Rect(0.5f, 0.5f, 1, 1);
        // Converts the panel's corners to shares of the canvas. On a canvas from −960 to 960, a
        // panel edge at 0 gives (0 + 960) / 1920 = 0.5.
        var (panel, screen) = ((CanvasTransform)m_RightPanel.Transform, (CanvasTransform)canvas.Transform);
        var (low, high) = (ShareOf(panel.Rect.Min), ShareOf(panel.Rect.Max));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);

        Vector2 ShareOf(Vector2 corner) =>
            (screen.FromWorld(panel.ToWorld(new Vector3(corner, 0))).AsVector2() - screen.Rect.Min) / screen.Rect.Size;
    }

    /// <summary>Opens a random category.</summary>
    public void GoToRandomContent() => SceneUtils.DisplayTownHall(
        Runtime.Random.Range(0, RandomChoices), Runtime.Random.Range(0, RandomChoices));

    protected override void Created()
    {
        // Starts the load early without waiting for it; TryShowModal checks the result later.
        LoadMementosAtlas(null);
        CreatePurchaseConfirmation();
    }

    protected override void Started()
    {
        // Closing stays off until the camera callback has run and the atlas has loaded or failed.
        EnableCloseButton(false);
        // Hidden because it covers the forecourt.
        m_Sign = MapSceneManager.FindNamedMapObject(SignName);
        GameObjectUtils.LazySetActive(m_Sign, false);
        // They would stand behind the panel or in front of the hall.
        m_People = MapCharacterManager.Instance;
        if (m_People != null)
            m_People.HideNonQuestCharacters(keepsSwimming: true);
        AudioManager.Instance.PlaySound(Sounds + "map_object_enter_selection_mode");
        MapCameraManager.Instance.CameraPanZoomTo(MiddleGroup, GetDisplayAreaRect(), null, _ =>
        {
            // The camera move can end after the screen is destroyed, and the limits must not be
            // pushed then, because Destroyed has already released them.
            if (this == null)
                return;
            // Pauses the map even when the camera could not move, because only the hall may react to taps.
            HoldCamera();
            TryShowModal();
        }, overrideMinScaleBounds: false, overrideMaxScaleBounds: true);
        if (m_Tabs.Length > 0)
            SwitchTabs(GetTab(m_SelectedTabIndex), m_SelectedCategory, m_SelectedItem);
        // Set after the stored choice has been opened; from here on ShowTabCategoryItem switches
        // tabs directly.
        m_SelectionInitialized = true;
        m_CurrencyHud.SetCloseButtonAction(OnCloseButtonPressed);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.TownHallLoaded);
        // Set when Started ends, without waiting for the camera callback. The keepsake page reads
        // it before marking anything as viewed.
        ModalSettled = true;
    }

    protected override void Enabled()
    {
        MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBossaBeatON);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnAndroidBackButtonPressed, false);
    }

    /// <summary>
    /// Mirrors Enabled, so the music state and the back button action last only while the screen is
    /// enabled.
    /// </summary>
    protected override void Disabled()
    {
        MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBossaBeatOFF);
        AndroidBackButtonManager.UnregisterBackButtonAction(OnAndroidBackButtonPressed);
    }

    protected override void Destroyed()
    {
        // Does nothing if OnCloseButtonPressed has already released the limits, because the field
        // is null by then.
        ReleaseLimits();
        GameObjectUtils.LazySetActive(m_Sign, true);
        if (m_People != null)
            m_People.ShowAllCharacters();
    }

    /// <summary>
    /// An index out of range opens the first tab. Callers check that there is at least one.
    /// </summary>
    private TownHallTab GetTab(int index) => m_Tabs[index >= 0 && index < m_Tabs.Length ? index : 0];

    /// <summary>Enables closing when the keepsake atlas has loaded or failed to load.</summary>
    private void TryShowModal()
    {
        if (this == null)
            return;
        // Failure counts as well; otherwise each failed load would start another and the player
        // could not close the screen. While neither holds, this method passes itself as the
        // callback and checks again.
        if (HasMementosAtlas || HasAtlasFailed)
            EnableCloseButton(true);
        else
            LoadMementosAtlas(TryShowModal);
    }

    private void HoldCamera()
    {
        var found = MapSceneManager.FindNamedMapObject(LimitsName);
        var (limits, input) = (found == null ? null : found.GetComponent<MapPanZoomLimits>(), MapSceneManager.Instance.mapInput);
        // Without a limits object or map input nothing is pushed and the field stays null, so
        // there is nothing to release later.
        if (limits == null || input == null)
            return;
        m_TownHallPanZoomLimit = limits;
        input.PushPanZoomLimit(limits, adjustCamera: false);
    }

    private void ReleaseLimits()
    {
        // The map scene may already be gone when the screen is destroyed, hence the lookup that
        // allows null.
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        if (m_TownHallPanZoomLimit != null && input != null)
            input.PopPanZoomLimit(m_TownHallPanZoomLimit, adjustCamera: false);
        m_TownHallPanZoomLimit = null;
    }
}
