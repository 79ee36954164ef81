using System.Globalization;

namespace Marrowick.Game;

/// <remarks>
/// End of a play. Each end is reported once, and the result screen shows the score counted by the server.
/// </remarks>
public sealed partial class MiniGameplayManager
{
    /// <summary>Seconds in which the player sees how the play ended.</summary>
    private const float SecondsUntilResult = 0.6f;

    /// <summary>Called at the end of a play whose score has reached the target.</summary>
    public void WonGame(int score) => Report(score, won: true, ShowLoss);

    /// <param name="opponentScore">Score that the player must beat besides the target; null without an opponent.</param>
    public void GameOver(int score, GameOverType type, int? opponentScore = null) => Report(
        score, won: false, (_, target) => ExecuteGameOver(
            new Score(score, MinigameId),
            int.TryParse(target, out var goal) && opponentScore >= goal
                ? (opponentScore.Value + 1).ToString(CultureInfo.InvariantCulture)
                : target,
            type, opponentScore));

    /// <summary>
    /// Offers to continue, once per play, if little is missing. The first play of a day that was lost without lives always
    /// has the offer; a few seconds more would not be enough for somebody who is far behind.
    /// </summary>
    public void ExecuteGameOver(Score score, string target, GameOverType type, int? opponentScore = null)
    {
        var reason = NameReason(type, score.score);
        var isFirst = type == GameOverType.Life
            && PlacementUtils.TryCount(ServerTimeController.Instance.GetServerDateTime(), "lost games");
        if (m_WasContinued || !(isFirst || IsClose(score.score, target)))
            OnOfferClosed(false);
        else
            PayToContinueForMinigame.Show(
                m_MiniGame!, type, MiniGamesUtil.DescribeScore(score.score, target),
                MiniGamesUtil.DescribeOpponent(opponentScore) ?? StringManager.Instance.GetString(reason),
                OnOfferClosed);
        InvokeUtils.ProtectedInvoke(GameOverEvent, type);

        void OnOfferClosed(bool isContinued)
        {
            FadeMusic(1);
            if (!isContinued)
            {
                ShowLoss(score.score, target, reason, opponentScore);
                return;
            }
            m_WasContinued = true;
            if (type == GameOverType.Timer)
                InvokeUtils.ProtectedInvoke(UpdateTime, GetParameter(ParameterName.Addgameplaytime));
            else
                InvokeUtils.ProtectedInvoke(UpdateLife, -GetParameter(ParameterName.Addnooflives));
            StartGamePlay();
        }
    }

    /// <summary>Whoever has reached the target in time and lost had a faster opponent.</summary>
    private string NameReason(GameOverType type, int score) =>
        type == GameOverType.Life ? "minigame:continue:lives"
        : score >= GetParameter(ParameterName.Target) ? "minigame:5:slower"
        : "minigame:outro:timeup";

    private static bool IsClose(int score, string target) =>
        int.TryParse(target, out var goal) && goal - score <= Math.Max(goal / 4, 1);

    private int GetParameter(ParameterName name) => m_MiniGameParamsHelper?.GetIntParameter(name) ?? 0;

    /// <param name="onNoWin">Receives the score and the target that applied to it.</param>
    private void Report(int score, bool won, Action<int, string> onNoWin)
    {
        if (m_GameState != MiniGameState.Playing || m_MiniGame is null)
            return;
        m_GameState = MiniGameState.GameOverProcessing;
        // Read before the request, because a win raises the target.
        var target = MiniGamesUtil.GetTarget(MinigameId);
        MiniGamesUtil.MinigameCompleteRequest(
            MinigameId, new Score(score, MinigameId), won, (succeeded, _, isWin) =>
                DelayedCallbackExecutor.Instance.Add(() => ShowResult(succeeded, isWin), SecondsUntilResult));
        if (won)
            FadeMusic(1);

        void ShowResult(bool succeeded, bool isWin)
        {
            if (this == null)
                return;
            if (isWin)
                ShowWin(score, target);
            else if (succeeded)
                onNoWin(score, target);
            else
                ShowLoss(score, target);
        }
    }

    private void ShowWin(int score, string target)
    {
        m_GameState = MiniGameState.Won;
        MiniGamesUtil.OpenGameOutro(
            m_MiniGame, score, target, won: true, _ => MiniGamesUtil.LogEvent(m_MiniGame!, "Won"));
    }

    private void ShowLoss(int score, string target) => ShowLoss(score, target, reason: null, opponentScore: null);

    private void ShowLoss(int score, string target, string? reason, int? opponentScore)
    {
        m_GameState = MiniGameState.GameOver;
        MiniGamesUtil.LogEvent(m_MiniGame!, "Lose");
        MiniGamesUtil.OpenGameOutro(m_MiniGame, score, target, won: false, null, reason, opponentScore);
    }
}
