using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leaves the chapter menu for the town, the quests or another venue's levels.</summary>
public sealed class ChapterMenuCloser : Component
{
    [Authored] internal WindowMotion m_Window;
    [Authored] internal Button[] m_CloseButtons = [];

    private int m_TransitionsInProgress;

    private static OpenMenu Menu => GameState.Of<OpenMenu>();

    /// <summary>Returns whether the menu is waiting for the server, during which it ignores input.</summary>
    public static bool IsRequestInFlight() => Menu.Requests is { IsRequestInFlight: true };

    /// <summary>Handles the close buttons and the back key.</summary>
    public void TryClose() => Close(allowWhenTransitioning: false, static () =>
    {
        MapEnteredEvent.Post();
        if (Menu.LastVenue > 0)
            MapCameraManager.Instance.CameraPanZoomToPotentiallyUnloadedVenue(Menu.LastVenue);
    });

    /// <summary>Handles the button of a locked chapter.</summary>
    public void CloseAndOpenQuests() =>
        Close(allowWhenTransitioning: true, static () => DeepLinkHelper.NavigateFromMapToQuestsUI());

    /// <param name="onFinishedCallback">Called when the menu has closed.</param>
    public void Close(bool allowWhenTransitioning, Action? onFinishedCallback)
    {
        var scenes = SceneManager.Instance;
        if (!Menu.IsOpen || m_Window.IsClosing || m_TransitionsInProgress > 0 || IsRequestInFlight()
            || (scenes.IsTransitioning && !allowWhenTransitioning) || !scenes.IsTopLoadedScene(ScenePaths.kChapterMenu))
            return;
        Menu.LastVenue = LevelSelectionController.Instance.GetSelectedVenueId();
        ChapterMenuAudio.Close();
        m_Window.CloseThen(() => scenes.PopScene(
            ScenePaths.kChapterMenu,
            allowWhenTransitioning: true,
            _ =>
            {
                LevelSelectionController.Instance.OnVenueClosed();
                InvokeUtils.ProtectedInvoke(onFinishedCallback);
            },
            static () => DebugUtils.LogError($"Failed to pop {ScenePaths.kChapterMenu}")));
    }

    /// <summary>Moves this menu out to one side and the other venue's menu in.</summary>
    public void CloseAndOpenChapterMenu(int venue, ScreenTransitionAnimator.SequenceType transitionType)
    {
        if (m_TransitionsInProgress > 0 || m_Window.IsClosing)
            return;
        var setter = SceneObject.FindAbove<ScreenTransitionTypeSetter>();
        if (setter != null)
            setter.TransitionType = transitionType;
        var selection = LevelSelectionController.Instance;
        selection.SelectVenueById(venue);
        if (!DeepLinkHelper.CanNavigateToFiniteLevel(
            venue, selection.GetSelectedChapterId(), selection.SelectedLevel?.id ?? 0))
        {
            LevelSelectionController.GetHighestUnlockedStoryLevelInVenue(venue, out var chapterId, out var levelId);
            selection.SelectChapterById(chapterId);
            selection.SelectLevelById(levelId);
        }

        var leaving = setter == null ? [] : setter.SceneObject.FindAllBelow<ScreenTransitionAnimator>().ToArray();
        m_TransitionsInProgress = leaving.Length;
        foreach (var transition in leaving)
            transition.DoPerformOutro(transitionType, OnOutroComplete);
    }

    public void OnOutroComplete()
    {
        if (--m_TransitionsInProgress > 0)
            return;
        var maker = SceneObject.FindAbove<OnUpdatePrefabInstantiator>();
        if (maker != null)
            maker.Restart();
    }

    protected override void Created()
    {
        if (Menu.IsOpen)
            return;
        Menu.IsOpen = true;
        Menu.Requests ??= new RequestInFlightHelper();
        Menu.Requests.Init();
        ChapterMenuAudio.Open();
    }

    /// <summary>Registers the back key permanently, so that an ignored press does not reach the screen below.</summary>
    protected override void Enabled()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(TryClose, false);
        foreach (var button in m_CloseButtons)
            button.Clicked.Add(TryClose);
    }

    protected override void Disabled()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(TryClose);
        foreach (var button in m_CloseButtons)
            button.Clicked.Remove(TryClose);
    }

    protected override void Destroyed()
    {
        Menu.IsOpen = false;
        Menu.Requests?.Destroy();
    }

    /// <summary>State that outlives the screen, which is recreated for each venue.</summary>
    private sealed class OpenMenu
    {
        public bool IsOpen;
        public RequestInFlightHelper? Requests;

        /// <summary>Venue shown when the menu last closed.</summary>
        public int LastVenue = -1;
    }
}
