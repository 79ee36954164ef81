/*
 * Presents a mini-game with its target and price, and starts it. Open pushes the screen and has
 * Populate fill it, which must happen before the buttons are used, since they work on m_MiniGame.
 * The play button goes through MiniGamePlays.BuyAndLoad, and meanwhile a flag and the input
 * blocker keep the player from starting twice or closing. If no game loads, both are released for
 * another try.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Short introduction to a mini-game, with its start button.</summary>
public sealed class MiniGamePreIntro : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal AnimatedModal m_AnimatedModal = null!;
    [Authored] internal Label miniGameName = null!;
    [Authored] internal Label miniGameTarget = null!;
    [Authored] internal Label m_Description = null!;

    /// <summary>Says how many wins the prize still needs. Hidden once there are enough.</summary>
    [Authored] internal Label m_PrizeText = null!;
    [Authored] internal Label m_PlayText = null!;
    [Authored] internal AsyncImageLAF m_Icon = null!;
    [Authored] internal AsyncImageLAF m_Picture = null!;

    /// <summary>Blocks input while active.</summary>
    [Authored] internal SceneObject m_BlockRaycastOnPlay = null!;

    private bool m_MinigameLoadingInProgress;
    private MiniGame m_MiniGame = null!;

    private static StringManager Strings => StringManager.Instance;

    private string Target => MiniGamesUtil.GetTarget(m_MiniGame.instanceId);

    private string Description => Strings.GetString(m_MiniGame.miniGameDescLoc, [Target]);

    public static void Open(MiniGame? miniGame)
    {
        // Comparing with true also rejects a null game, for which nothing opens.
        if (miniGame?.IsValid() == true)
            SceneUtils.PushAndFill<MiniGamePreIntro>(
                ScenePaths.kMiniGamesPreIntro, screen => screen.Populate(miniGame));
    }

    public void Populate(MiniGame miniGame)
    {
        // Set first, because Target and Description read the game from this field.
        m_MiniGame = miniGame;
        miniGameName.Text = Strings.GetString(miniGame.miniGameNameLoc);
        miniGameTarget.Text = Target;
        m_Description.Text = Description;
        m_PrizeText.SceneObject.IsActive = !MiniGamesUtil.IsMiniGameCompleted(miniGame.instanceId);
        m_PrizeText.Text = MiniGamesUtil.DescribeWayToPrize(miniGame);
        m_PlayText.Text = MiniGamePlays.NameButton(miniGame, "LevelIntro:Play");
        m_Icon.SetSpriteAsync(miniGame.GetAsset("eventicon"));
        m_Picture.SetSpriteAsync(miniGame.GetAsset("eventimage"));
    }

    public void OnPlayButtonClicked()
    {
        if (m_MinigameLoadingInProgress)
            return;
        m_MinigameLoadingInProgress = true;
        // Has to run while the list is still open, as it reads the scroll position from it.
        MiniGamePlays.RememberWayBack();
        Freeze(true);
        // Both locks are set before this call because it can report false at once, for example
        // when the store opens. Set afterwards, they would stay on.
        MiniGamePlays.BuyAndLoad(m_MiniGame, isLoaded =>
        {
            // After a success the locks stay on until the screen goes. The screen may also be gone
            // when the answer comes, and must not be touched then.
            if (isLoaded || this == null)
                return;
            m_MinigameLoadingInProgress = false;
            Freeze(false);
        });
    }

    public void OnInfoButtonClicked() => SceneUtils.DisplayGenericMessagePopup(
        Strings.GetString("minigame:intro:title"), MiniGamePlays.DescribeRules(m_MiniGame));

    public void OnCloseClicked()
    {
        // Refuses to close while a game loads, and also a second time, since Freeze below sets the
        // same flag.
        if (m_BlockRaycastOnPlay.IsActive)
            return;
        Freeze(true);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
        var scenes = SceneManager.Instance;
        // Applies when just one other scene is loaded besides the map. The handler is added before
        // Hide so that it is in place when the modal has gone.
        if (scenes.GetNumLoadedScenes() == 2 && scenes.IsSceneLoaded(ScenePaths.kMap))
            m_AnimatedModal.onHidden += static () =>
                MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapMellow);
        m_AnimatedModal.Hide();
    }

    private void Freeze(bool isFrozen) => m_BlockRaycastOnPlay.IsActive = isFrozen;
}
