using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Selection of a design for a place in town, with a preview of each one. Belongs on the first root object of its
/// scene.
/// </summary>
public sealed partial class MapGroupSelectUI : Component
{
    private const string Sounds = "event:/sfx/map/common_ui/";
    private const float TintTime = 0.5f;
    private const float PulseStrength = 0.2f;
    private const float FadeTime = 0.2f;

    /// <summary>Seconds for which the player sees a place that gets a new design, before anything else begins.</summary>
    private const float AdmiringTime = 1.5f;

    /// <summary>Seconds after which a click ends that. A sooner one belongs to a double click.</summary>
    private const float ShortestAdmiringTime = 0.6f;

    /// <summary>Maximum number of buttons without scrolling.</summary>
    private const int MaxWithoutScrolling = 4;

    /// <summary>Colour of the town around the place until the player tries a look.</summary>
    private static readonly Colour s_Tint = new(0.68f, 0.64f, 0.82f, 1);

    [Authored] internal UIRaycaster m_UIRaycaster = null!;
    [Authored] internal CanvasGroup m_All = null!;
    [Authored] internal SceneObject m_BalanceChangeEffectsCanvas = null!;

    /// <summary>Shows the price that was paid, and removes itself.</summary>
    [Authored] internal SceneObject m_BalanceChangeEffectPrefab = null!;

    [Authored] internal CurrencyHudBase? m_CurrencyHud;

    [Authored] internal Label m_Title = null!;

    /// <summary>Says how many stars the story needs next, while they can be spent here on something else.</summary>
    [Authored] internal Label m_ForStory = null!;

    [Authored] internal CanvasTransform buttonsRoot = null!;
    [Authored] internal ScrollView buttonsView = null!;
    [Authored] internal MapGroupSelectButtonUI mapItemButtonTemplate = null!;
    [Authored] internal ButtonAdv okButton = null!;

    /// <summary>Price of the selected design, at the button that buys it.</summary>
    [Authored] internal Label m_OkPrice = null!;

    [Authored] internal ButtonAdv cancelButton = null!;
    [Authored] internal SceneObject m_PurchaseConfirmPrefab = null!;
    [Authored] internal SceneObject m_PurchaseConfirmParent = null!;

    /// <summary>Where the camera was before it moved to the place.</summary>
    internal Vector3? m_CameraBefore;

    private readonly List<MapGroupSelectButtonUI> m_MapGroupButtons = [];
    private readonly List<PulseChildSpritesAndTiles> m_Pulses = [];
    private readonly List<MapStreamingNode.LoadLock> m_LoadLocks = [];
    private string m_MapGroupName = "";
    private int m_MapGroupId;
    private int m_TriggerQuestId;
    private Action<SuccessFailCancel>? m_OnComplete;
    private bool m_RefreshQuestsOnSuccess;
    private GroupTransition.TransitionSpeed m_FinalTransition;

    /// <summary>State of the place when the screen was opened.</summary>
    private string m_GroupStateAtInit = "";

    private MapGroupSelectButtonUI? m_ActiveButton;
    private PurchaseConfirmModal m_PurchaseConfirmModal = null!;
    private SuccessFailCancel m_ReturnValueOnPop;
    private bool m_PopOnFadeOut;
    private bool m_IsFadedOut;
    private bool m_FadeOutStarted;
    private bool m_IsEnding;

    /// <summary>Whether the place gets a new design, which the player wants to see.</summary>
    private bool m_IsChanging;

    private bool m_CanClickEnd;

    /// <summary>True once the screen is closing its scene itself. It then reports when the scene is gone.</summary>
    private bool m_IsLeaving;

    /// <summary>Null when the screen is not open.</summary>
    public static MapGroupSelectUI? Instance => GameState.Of<Seat>().Instance;

    private IEnumerable<GroupSelector> Selectors =>
        MapSceneManager.Instance.GetGroupSelectors(m_MapGroupName) ?? Enumerable.Empty<GroupSelector>();

    public int GetCurrentMapGroupId() => m_MapGroupId;

    public string GetCurrentMapGroupName() => m_MapGroupName;

    public int GetTriggerQuestId() => m_TriggerQuestId;

    /// <param name="startMapItemName">Design to select first; null for the current one.</param>
    /// <param name="triggerQuestId">Quest that opened the selection; 0 for none.</param>
    public void Init(
        string mapGroupName, string? startMapItemName, int triggerQuestId, Action<SuccessFailCancel>? onComplete,
        bool refreshQuestsOnSuccess, GroupTransition.TransitionSpeed finalTransition)
    {
        (m_MapGroupName, m_MapGroupId) = (mapGroupName, MapManager.GetMapItemGroupIdFromName(mapGroupName));
        (m_TriggerQuestId, m_OnComplete) = (triggerQuestId, onComplete);
        (m_RefreshQuestsOnSuccess, m_FinalTransition) = (refreshQuestsOnSuccess, finalTransition);
        m_GroupStateAtInit = MapSceneManager.Instance.GetGroupState(mapGroupName) ?? "";
        if (m_IsEnding)
            m_ReturnValueOnPop = SuccessFailCancel.UserCancel;
        // The catalogue and deep links may open this screen for a place that is still under construction.
        if (m_IsEnding || MapManager.IsGroupBuilding(m_MapGroupId)
            || Selectors.Any(static one => one.IsOn && one.GetComponent<MapGroupSelectUIBlockFlag>() != null))
        {
            m_IsFadedOut = m_PopOnFadeOut = true;
            Frame();
            return;
        }
        Highlight();
        TutorialManager.Instance.Trigger(
            new TutorialTrigger(TutorialTriggerType.EnterMapEditMode, $"mapGroupName,{mapGroupName}"));
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.MapGroupSelectionInitialized, mapGroupName);
        AudioManager.Instance.PlaySound(Sounds + "map_object_enter_selection_mode");
        BuildButtons(startMapItemName);
        ShowCountersOfPrices();
        StoryStars.ShowNextPriceFor(m_ForStory, MapManager.GetMapItemGroupFromId(m_MapGroupId));
        if (MapGroupManager.InstanceExists)
            MapGroupManager.Instance!.MapGroupSelectUIPopUp(mapGroupName);
        if (startMapItemName is not null)
        {
            foreach (var selector in Selectors.ToArray())
                selector.SelectState(startMapItemName, GroupTransition.TransitionSpeed.Instant);
        }
        SelectShown(startMapItemName ?? m_GroupStateAtInit);
        if (m_ActiveButton != null)
            EndHighlight();
    }

    public void SetActiveButton(MapGroupSelectButtonUI button)
    {
        if (m_ActiveButton != null)
            m_ActiveButton.PauseUpdate(false);
        m_ActiveButton = button;
        var showsTooltips = TutorialState.GetStateVariableValue<bool>(TutorialState.ShowMapObjectSelectToolTip);
        foreach (var other in m_MapGroupButtons)
        {
            other.EnableAppropriateToolTip(showsTooltips && other == button);
            other.SetButtonHighlighted(other == button);
        }
        okButton.IsInteractable = true;
        m_OkPrice.Text = button.Price;
        // A design that is locked or too expensive cannot be taken. A tap then says why.
        var isAvailable = !button.IsLocked
            && (button.MapItem is not { } wanted
                || PlayerDataUtils.CanAffordCost([.. MapManager.GetCurrentCostOfMapItem(m_MapGroupId, wanted.id)]));
        foreach (var image in okButton.SceneObject.FindAllBelow<Image>(withInactive: true))
            image.Material = isAvailable ? null : button.lockedMaterial;
        if (button.MapItem is { } item)
            MapItemShownCurrencyEvent.Post(item);
    }

    /// <summary>Removes the button of an expired design.</summary>
    public void RemoveButton(MapGroupSelectButtonUI button)
    {
        m_MapGroupButtons.Remove(button);
        button.SceneObject.Destroy();
        if (m_MapGroupButtons.Count == 0)
            CancelAndClose(SuccessFailCancel.UserCancel);
        else if (m_ActiveButton == button)
            m_MapGroupButtons[0].OnButtonPress();
        ArrangeRow();
    }

    /// <summary>Shows what can be had by now.</summary>
    internal void RebuildButtons(string selected)
    {
        if (m_IsEnding)
            return;
        m_MapGroupButtons.ForEach(static button => button.SceneObject.DestroyNow());
        m_MapGroupButtons.Clear();
        m_ActiveButton = null;
        BuildButtons(selected);
        SelectShown(selected);
    }

    public void DisableToolTip() => m_MapGroupButtons.ForEach(static button => button.EnableAppropriateToolTip(false));

    public void OnCancelButton() => CancelAndClose(SuccessFailCancel.UserCancel);

    /// <summary>Restores the original design and closes the screen.</summary>
    public void CancelAndClose(SuccessFailCancel result)
    {
        if (m_IsEnding)
            return;
        m_IsEnding = true;
        // The player left before the camera arrived. The screen closes as soon as it is initialized.
        if (m_MapGroupName.Length == 0)
            return;
        RestoreState();
        CloseWith(result);
    }

    /// <summary>Called when the screen has faded out.</summary>
    public void OnFadeOutComplete() => m_IsFadedOut = true;

    /// <summary>Other counters would only cover the town. Stars share theirs with the currencies of events.</summary>
    private void ShowCountersOfPrices()
    {
        var counters = m_MapGroupButtons
            .Select(static button => button.MapItem).OfType<MapItem>()
            .SelectMany(item => MapManager.GetCurrentCostOfMapItem(m_MapGroupId, item.id))
            .Select(static line =>
                MapCurrencyHudUtils.CounterOf((StaticConfig.CurrencyType)line.refId) ?? StaticCurrencyHud.Stars);
        MapCurrencyHudUtils.ShowOnly(m_CurrencyHud, [.. counters]);
    }

    private void LetClickEnd() => m_CanClickEnd = true;

    protected override void Created()
    {
        GameState.Of<Seat>().Instance = this;
        m_PurchaseConfirmModal = m_PurchaseConfirmPrefab.CopyUnder(m_PurchaseConfirmParent)
            .FindBelow<PurchaseConfirmModal>(withInactive: true)!;
        m_PurchaseConfirmModal.SceneObject.IsActive = false;
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCancelButton, true);
    }

    protected override void Frame()
    {
        m_IsFadedOut |= m_CanClickEnd && Runtime.Input.Touches is [{ Phase: TouchPhase.Began }, ..];
        if (!m_IsFadedOut || !m_PopOnFadeOut)
            return;
        m_PopOnFadeOut = false;
        if (m_IsChanging)
            ReturnCamera();
        var scene = SceneObject.Scene;
        if (!SceneManager.Instance.IsSceneInStack(scene))
            Complete(SuccessFailCancel.Failure);
        else if (scene!.IsLoaded)
            m_IsLeaving = SceneManager.Instance.PopScene(scene, allowWhenTransitioning: true, _ => Report());
    }

    protected override void Destroyed()
    {
        if (!m_IsEnding)
            CancelAndClose(SuccessFailCancel.UserCancel);
        // The screen was removed from outside, for example by a cutscene that needs the whole town.
        if (!m_IsLeaving)
        {
            Complete(
                m_ReturnValueOnPop == SuccessFailCancel.NONE ? SuccessFailCancel.UserCancel : m_ReturnValueOnPop);
            EndPreview();
        }
        if (ReferenceEquals(GameState.Of<Seat>().Instance, this))
            GameState.Of<Seat>().Instance = null;
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCancelButton);
    }

    private void Report()
    {
        if (m_ReturnValueOnPop != SuccessFailCancel.NONE)
            Complete(m_ReturnValueOnPop);
        EndPreview();
    }

    private void EndPreview()
    {
        if (MapGroupManager.InstanceExists)
            MapGroupManager.Instance!.MapGroupSelectUIDismiss(m_MapGroupName);
    }

    /// <summary>Removes the marker on the ground. What has been built no longer looks like a preview then.</summary>
    private void HideMarkers()
    {
        foreach (var preview in Selectors.SelectMany(static one => one.SceneObject.FindAllBelow<MapGroupPreview>()))
            preview.MapGroupSelectUIDismiss(m_MapGroupName);
    }

    private void Complete(SuccessFailCancel result)
    {
        var onComplete = m_OnComplete;
        m_OnComplete = null;
        InvokeUtils.ProtectedInvoke(onComplete, result);
    }

    private void Highlight()
    {
        var shown = Selectors.Where(static one => !one.ignoreForSelectUIHighlight).ToArray();
        MapSceneManager.Instance.TintEntireSceneExcept(
            s_Tint, Array.ConvertAll(shown, static one => one.SceneObject), TintTime);
        foreach (var selector in shown.Where(static one => one.IsOn))
        {
            var pulse = selector.SceneObject.AddComponent<PulseChildSpritesAndTiles>();
            pulse.SetPulseStrength(PulseStrength);
            m_Pulses.Add(pulse);
        }
        m_LoadLocks.AddRange(Selectors.SelectMany(static one =>
            MapStreamingUtils.GetLoadLocksForAllChildNodes(one.SceneObject, withInactive: true)));
    }

    /// <summary>Shows the place and the town around it in their own colours, which the player compares from now on.</summary>
    internal void EndHighlight()
    {
        MapSceneManager.InstanceOrNull?.ReleaseEntireSceneTint();
        foreach (var pulse in m_Pulses.Where(static pulse => pulse != null))
            pulse.EndAndDelete();
        m_Pulses.Clear();
    }

    private void BuildButtons(string? startMapItemName)
    {
        if (MapManager.GetMapItemGroupFromId(m_MapGroupId) is not { } group)
            return;
        var states = Selectors
            .Select(static one => one.SceneObject.Children.Select(static state => state.Name).ToList())
            .MaxBy(static names => names.Count) ?? [];
        var items = group.mapItems.Values
            .Where(static item => item.IsVisibleInUI())
            .OrderBy(item => states.IndexOf(item.name));
        foreach (var item in items.ToArray())
        {
            var status = item.GetVisibilityStatus(out var disabledMessage);
            if (status == MapItemVisibilitySettings.Status.Hidden)
                continue;
            var made = mapItemButtonTemplate.SceneObject.CopyUnder(buttonsRoot.SceneObject);
            made.IsActive = true;
            var button = made.GetComponent<MapGroupSelectButtonUI>()!;
            button.Init(group, item, startMapItemName, status == MapItemVisibilitySettings.Status.Disabled);
            button.ForceDisabledMsg = disabledMessage;
            m_MapGroupButtons.Add(button);
        }
        ArrangeRow();
        if (m_MapGroupButtons is [var only] && only.MapItem is { } onlyItem)
            ShowTitleFor(onlyItem);
        if (m_MapGroupButtons.Count > 0 && m_MapGroupButtons[^1].MapItem is { } last)
        {
            MapItemShownCurrencyEvent.Post(last);
            return;
        }
        DebugUtils.LogError(
            $"MapGroupSelectUI shown for map group [{m_MapGroupName}] that has no visible playerSelectable map items.");
    }

    /// <summary>Asks whether to set up the only design there is, if the player can.</summary>
    private void ShowTitleFor(MapItem only)
    {
        var missing = PlayerDataUtils.GetRequiredCurrencies([.. MapManager.GetCurrentCostOfMapItem(m_MapGroupId, only.id)]);
        if (only.name == m_GroupStateAtInit)
            m_Title.Localize("MapCatalogModal:InUse");
        else if (missing.Count > 0)
            m_Title.Localize(
                "MapGroupSelect:Missing", [IconUtils.FormatItemQuantitiesWithInlineIconTag(missing, " ").TrimEnd()]);
        else
            m_Title.Localize("MapGroupSelect:TitleForOne");
    }

    /// <summary>Selects the design that is visible in town, or the only one there is.</summary>
    private void SelectShown(string mapItemName)
    {
        var shown = m_MapGroupButtons.Find(button => button.MapItem?.name == mapItemName);
        if (shown != null)
            SetActiveButton(shown);
        else if (m_MapGroupButtons is [var only])
            only.OnButtonPress();
    }

    /// <summary>Arranges the buttons, centring a short row.</summary>
    private void ArrangeRow()
    {
        var isStill = m_MapGroupButtons.Count <= MaxWithoutScrolling;
        buttonsView.IsEnabled = !isStill;
        var side = isStill ? 0.5f : 0;
        buttonsRoot.AnchorMin = buttonsRoot.AnchorMax = buttonsRoot.Pivot = new Vector2(side, 0.5f);
        buttonsRoot.AnchoredPosition = Vector2.Zero;
        cancelButton.SceneObject.IsActive =
            TutorialState.GetStateVariableValue<bool>(TutorialState.ShowMapObjectSelectCloseButton);
    }

    private void RestoreState() => MapSceneManager.InstanceOrNull?.SetGroupState(
        m_MapGroupName, m_GroupStateAtInit, GroupTransition.TransitionSpeed.Instant);

    private void CloseWith(SuccessFailCancel result)
    {
        (m_ReturnValueOnPop, m_PopOnFadeOut) = (result, true);
        BeginFadeOut();
    }

    private void BeginFadeOut()
    {
        if (m_FadeOutStarted)
            return;
        m_FadeOutStarted = m_IsEnding = true;
        m_UIRaycaster.IsEnabled = false;
        EndHighlight();
        MapStreamingUtils.ReleaseAllLoadLocks(m_LoadLocks);
        AudioManager.Instance.PlaySound(Sounds + "map_object_exit_selection_mode");
        m_All.TweenAlpha(0, FadeTime);
        if (m_IsChanging)
        {
            HideMarkers();
            CallLater(nameof(LetClickEnd), ShortestAdmiringTime);
            // A lesson does not point at the buttons while the player looks at the new design.
            TutorialManager.Instance.PerformTutorialAction(TutorialActionType.PopScene, SceneObject.Scene!.Name);
        }
        else
        {
            ReturnCamera();
        }
        CallLater(nameof(OnFadeOutComplete), m_IsChanging ? AdmiringTime : FadeTime);
    }

    /// <summary>
    /// Shows the usual view again, since not everybody knows how to move it. Who has cancelled returns to where they
    /// were. At a new design the camera stays while something follows. If it is still being built, the camera then only
    /// zooms out, so that the place remains visible.
    /// </summary>
    private void ReturnCamera()
    {
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        if (input == null || MapCameraManager.Instance.IsCameraMovementOperationInProgress())
            return;
        if (m_ReturnValueOnPop == SuccessFailCancel.UserCancel && m_CameraBefore is { } before)
            MapCameraManager.Instance.CameraPanZoomTo(before, input.FirstViewSize);
        else
            MapCameraManager.ReturnWhenQuiet(
                MapManager.IsGroupBuilding(m_MapGroupId) ? input.Transform.Position : input.FirstViewPlace,
                input.FirstViewSize);
    }

    private sealed class Seat
    {
        public MapGroupSelectUI? Instance;
    }
}
