using Marrowick.Engine;
using static Marrowick.Game.LevelOutroController;

namespace Marrowick.Game;

/// <summary>Result screen of a play, which leads to the reward or a new attempt.</summary>
public sealed class MiniGameOutro : Component
{
    [Authored] internal SceneObject m_EarnedNode = null!;
    [Authored] internal ButtonAdv m_NiceTryButton = null!;
    [Authored] internal Label m_RetryText = null!;
    [Authored] internal Label m_ContinueText = null!;
    [Authored] internal Label m_AwesomeText = null!;
    [Authored] internal Label m_NiceTryText = null!;
    [Authored] internal Label m_TargetText = null!;
    [Authored] internal Label m_NextText = null!;
    [Authored] internal Label m_PointsText = null!;
    [Authored] internal Label m_WinsText = null!;
    [Authored] internal SceneObject m_StepsNode = null!;
    [Authored] internal MiniGameStep[] m_Steps = [];
    [Authored] internal AsyncImageLAF m_Icon = null!;
    [Authored] internal CanvasTransform m_OffscreenDestTransform = null!;

    /// <summary>Characters for certain games. The default is Nell.</summary>
    [Authored] internal OutroCharacter[] m_OutroCharacters = [];
    [Authored] internal OutroCharacter m_PimsyCharacter;

    /// <summary>Has its own badge.</summary>
    [Authored] internal Label m_StreaksEarnedText = null!;

    private LevelOutroCharacter? m_Character;
    private bool m_Won, m_IsLeaving;
    private MiniGame m_MiniGame = null!;

    private bool IsRewardDue => MiniGamesUtil.IsMiniGameCompleted(m_MiniGame.instanceId)
        && !MiniGamesUtil.IsRewardClaimedForMiniGame(m_MiniGame.instanceId);

    /// <param name="target">Hidden unless it is a number.</param>
    /// <param name="completed">Called with whether it is shown.</param>
    /// <param name="reason">Id of the text that says why the play was lost, if that is known.</param>
    public static void Show(
        MiniGame? miniGame, int score, string target, bool won, Action<bool>? completed, string? reason = null,
        int? opponentScore = null)
    {
        if (miniGame is null)
            return;
        SceneUtils.PushAndFill<MiniGameOutro>(
            ScenePaths.kMiniGameOutro,
            outro =>
            {
                outro.Populate(miniGame, score, target, won);
                SceneManager.Instance.IgnoreInputUntilPause();
                if (reason is not null)
                    outro.m_NiceTryText.Localize(reason);
                // In place of the next target, which only a win has.
                if (MiniGamesUtil.DescribeOpponent(opponentScore) is { } opponent)
                    (outro.m_NextText.SceneObject.IsActive, outro.m_NextText.Text) = (true, opponent);
                InvokeUtils.ProtectedInvoke(completed, true);
            },
            () => InvokeUtils.ProtectedInvoke(completed, false));
    }

    public void Populate(MiniGame miniGame, int score, string target, bool won)
    {
        (m_MiniGame, m_Won) = (miniGame, won);
        m_EarnedNode.IsActive = m_AwesomeText.SceneObject.IsActive = m_Won;
        m_NiceTryText.SceneObject.IsActive = !m_Won;
        // The way to a prize that is due leads through the list.
        m_NiceTryButton.SceneObject.IsActive = !IsRewardDue;
        m_RetryText.Text = MiniGamePlays.NameButton(m_MiniGame, "minigame:outro:retry");
        // Beside the other button, it could mean that the play goes on.
        m_ContinueText.Localize(
            m_NiceTryButton.SceneObject.IsActive ? "minigame:intro:action" : "minigame:outro:continue");
        m_TargetText.Text = MiniGamesUtil.DescribeScore(score, target);
        ShowNextTarget(target);
        ShowPoints();
        ShowWins(miniGame.instanceId);
        m_Icon.SetSpriteAsync(miniGame.GetAsset("eventicon"));
        m_Character = FindCharacter();
        SetStreakData();
        m_Character.SetOffscreenDestTransform(m_OffscreenDestTransform);
        SetPimsy();
    }

    /// <summary>
    /// Opens the list of games. A reward that is due follows, and after the first one the leaderboard, for which the game
    /// can still be played.
    /// </summary>
    public void OnContinueButtonClicked()
    {
        if (m_IsLeaving)
            return;
        m_IsLeaving = true;
        var instanceId = m_MiniGame.instanceId;
        var isRewardDue = IsRewardDue;
        MiniGamesUtil.ReturnToList(hasArrived =>
        {
            m_IsLeaving = false;
            if (hasArrived && m_Won && isRewardDue)
                MiniGamesUtil.ClaimReward(instanceId, ShowBoard);
        });

        static void ShowBoard()
        {
            var shown = GameState.Of<ShownBoard>();
            if (!shown.IsShown)
                MinigameLeaderboardModal.Open(
                    MiniGamesManager.Instance.CurrentEpisodeLeaderboard, null, forceRefresh: true);
            shown.IsShown = true;
        }
    }

    public void OnRetryButtonClicked()
    {
        if (m_IsLeaving)
            return;
        m_IsLeaving = true;
        MiniGamePlays.BuyAndLoad(m_MiniGame, _ => m_IsLeaving = false);
    }

    /// <summary>Shows the number of good weeks in a row.</summary>
    public void SetStreakData()
    {
        var leaderboard = MiniGamesManager.Instance.CurrentEpisodeLeaderboard;
        var streak = MinigameLeaderboardData.IsValid(leaderboard)
            ? leaderboard!.GetPlayerRowForLeaderboard()?.player?.streak ?? 0
            : 0;
        m_StreaksEarnedText.SceneObject.Parent!.IsActive = streak > 0;
        m_StreaksEarnedText.Text = StringUtils.FormatNumber(streak);
    }

    public void SetPimsy()
    {
        // Otherwise there would be two of her.
        if (m_PimsyCharacter.outroCharacter.IsActive)
        {
            foreach (var game in Runtime.Scenes.FindAll<ACharacterWalkInSpeechBubble>())
                SceneNodeView.SetActive(game.m_PimsyWalkInSequence.m_Pimsy, false);
        }
        var character = m_Character!;
        character.SetToOffscreen();
        character.MoveIn(skip: false, () => character.SetPimsyState(
            m_Won ? OutroPimsyState.GotAllStars : OutroPimsyState.Shrugs,
            _ => character.SetPimsyState(m_Won ? OutroPimsyState.Idle : OutroPimsyState.WaitForResults, null)));
    }

    /// <summary>Shows the points on the leaderboard, or the best score if this play did not beat it.</summary>
    private void ShowPoints()
    {
        var (points, best) = (MiniGamesManager.Instance.PointsOfLastPlay, MiniGamesUtil.GetBestScore(m_MiniGame.instanceId));
        m_PointsText.SceneObject.IsActive = points > 0 || best > 0;
        m_PointsText.Localize(
            points <= 0 ? "minigame:outro:best"
            : MiniGamesManager.Instance.IsLastPlayRecord ? "minigame:outro:bestpoints" : "minigame:outro:points",
            [StringUtils.FormatNumber(points > 0 ? points : best)]);
    }

    /// <summary>Each win on the way to the prize raises the target.</summary>
    private void ShowNextTarget(string lastTarget)
    {
        var next = MiniGamesUtil.GetTarget(m_MiniGame.instanceId);
        m_NextText.SceneObject.IsActive =
            m_Won && next != lastTarget && !MiniGamesUtil.IsMiniGameCompleted(m_MiniGame.instanceId);
        m_NextText.Localize($"minigame:outro:next{m_MiniGame.id}", [next]);
    }

    /// <summary>Shows how many wins the game's prize still needs.</summary>
    private void ShowWins(int instanceId)
    {
        m_WinsText.SceneObject.IsActive = m_StepsNode.IsActive =
            !MiniGamesUtil.IsRewardClaimedForMiniGame(instanceId);
        m_WinsText.Text = MiniGamesUtil.DescribeWayToPrize(m_MiniGame);
        MiniGameStep.ShowAll(m_Steps, instanceId);
    }

    private LevelOutroCharacter FindCharacter()
    {
        LevelOutroCharacter? found = null;
        foreach (var entry in m_OutroCharacters)
        {
            entry.outroCharacter.IsActive = entry.minigameId == m_MiniGame.id;
            if (entry.outroCharacter.IsActive)
                found = entry.outroCharacter.GetComponent<LevelOutroCharacter>();
        }
        m_PimsyCharacter.outroCharacter.IsActive = found == null;
        return found == null ? m_PimsyCharacter.outroCharacter.GetComponent<LevelOutroCharacter>()! : found;
    }

    private sealed class ShownBoard
    {
        /// <summary>Whether the leaderboard has opened by itself since the start of the game.</summary>
        public bool IsShown { get; set; }
    }

    public struct OutroCharacter
    {
        /// <summary>Id of the game, not of an instance.</summary>
        public int minigameId;
        public SceneObject outroCharacter;
    }
}
