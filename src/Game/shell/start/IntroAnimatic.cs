/*
 * Plays the intro film once and then loads the next scene. Started either skips ahead, when the
 * save says the film has been played, or prepares the player; Frame then starts playback once, and
 * the end of the film loads the next scene. A film that cannot be prepared also leads straight
 * there.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>First scene: plays a short film for new players, then opens the next scene.</summary>
public sealed class IntroAnimatic : Component
{
    [Authored] internal VideoPlayer? m_VideoPlayer;

    /// <summary>Developers only.</summary>
    [Authored] internal SceneObject? m_SkipButton;

    /// <summary>Path of the built-in video.</summary>
    [Authored] internal string m_VideoResourcePath = "IntroVideo";

    [Authored] internal string m_NextScene = GameScenes.First;

    private bool m_StartedPlayback;

    /// <summary>Developers only.</summary>
    public void OnCheatSkipButtonPressed()
    {
        // Without a player, Frame returns early, so the film cannot start while the next scene
        // loads.
        m_VideoPlayer = null;
        LoadNextScene();
    }

    protected override void Started()
    {
        SceneNodeView.SetActive(m_SkipButton, false);
        if (LocalSaveManager.Instance.HasPlayedIntro)
            OnCheatSkipButtonPressed();
        else if (m_VideoPlayer != null)
            Prepare(m_VideoPlayer);
    }

    protected override void Frame()
    {
        if (m_VideoPlayer == null || m_StartedPlayback || !m_VideoPlayer.IsPrepared)
            return;
        m_StartedPlayback = true;
        // Set when playback starts, not when it ends, so a film broken off halfway counts as
        // played.
        LocalSaveManager.Instance.HasPlayedIntro = true;
        var camera = Runtime.Drawing.MainCamera;
        if (camera != null)
            camera.Background = Colour.Black;
        m_VideoPlayer.Play();
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(IgnoreBackButton);

    private static void IgnoreBackButton() { }

    private void Prepare(VideoPlayer player)
    {
        player.PlaysWhenEnabled = false;
        player.Clip = Runtime.Bundles.BuiltIn.Load<VideoClip>(m_VideoResourcePath);
        player.Prepare();
        if (!player.IsPrepared)
        {
            var isMissing = player.Clip == null;
            DebugUtils.LogError(isMissing
                ? "Intro cinematic clip is null, giving up and loading the next scene"
                : "Intro cinematic clip has no frames, giving up and loading the next scene");
            // A missing clip counts as played, so it is not tried again. A clip that merely fails
            // to prepare leaves the flag unchanged.
            LocalSaveManager.Instance.HasPlayedIntro |= isMissing;
            OnCheatSkipButtonPressed();
            return;
        }
        player.Ended.Add(LoadNextScene);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(IgnoreBackButton, false);
    }

    private void LoadNextScene() => Runtime.Scenes.Load(m_NextScene);
}
