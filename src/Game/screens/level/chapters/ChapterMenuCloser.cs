using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leads out of the chapter menu, back to the town.</summary>
public sealed class ChapterMenuCloser : Component
{
    [Authored] internal WindowMotion? m_Window;

    private readonly RequestInFlightHelper m_RequestInFlightHelper = new();

    /// <summary>The open menu waits for the server, and takes no orders.</summary>
    public static bool IsRequestInFlight() =>
        GameState.Of<OpenMenu>().Closer is var closer && closer != null
        && closer.m_RequestInFlightHelper.IsRequestInFlight;

    /// <summary>For the close buttons and the back key.</summary>
    public void TryClose()
    {
        var scenes = SceneManager.Instance;
        if (m_Window == null || m_Window.IsClosing || IsRequestInFlight() || scenes.IsTransitioning
            || !scenes.IsTopLoadedScene(ScenePaths.kChapterMenu))
            return;
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId();
        ChapterMenuAudio.Close();
        m_Window.CloseThen(() => scenes.PopScene(
            ScenePaths.kChapterMenu,
            allowWhenTransitioning: true,
            _ => ReturnToTown(venueId),
            static () => DebugUtils.LogError($"Failed to pop {ScenePaths.kChapterMenu}")));
    }

    protected override void Created()
    {
        GameState.Of<OpenMenu>().Closer = this;
        m_RequestInFlightHelper.Init();
        ChapterMenuAudio.Open();
    }

    /// <summary>Not for one press only: a press that is ignored must not leave the key to the screen below.</summary>
    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(TryClose, false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(TryClose);

    protected override void Destroyed() => m_RequestInFlightHelper.Destroy();

    private static void ReturnToTown(int venueId)
    {
        LevelSelectionController.Instance.OnVenueClosed();
        MapEnteredEvent.Post();
        if (venueId > 0)
            MapCameraManager.Instance.CameraPanZoomToPotentiallyUnloadedVenue(venueId);
    }

    private sealed class OpenMenu
    {
        public ChapterMenuCloser? Closer;
    }
}
