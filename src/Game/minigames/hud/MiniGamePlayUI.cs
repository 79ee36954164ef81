using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// HUD of a mini-game: score, lives, time and the exit button. Its countdown starts the play. The game is paused while
/// it asks whether the player wants to leave. Once the play is won, a tick takes the place of the exit: it ends the play,
/// and the win counts.
/// </summary>
public class MiniGamePlayUI : Component
{
    [Authored] internal List<ScoreUIUnit> m_ScoreUnits = [];
    [Authored] internal ScoreUIUnit m_LifeUnit;
    [Authored] internal ScoreUIUnit m_TimerUnit;

    /// <summary>Blocks input to the game.</summary>
    [Authored] internal SceneObject blocker = null!;
    [Authored] internal MiniGameStartCountDown countDown;
    [Authored] internal MG1DataCalculator m_Keeper;
    [Authored] internal SceneObject m_ExitButton, m_FinishButton;

    private protected readonly Dictionary<int, ScoreUIUnit> scoreUnitsDict = [];
    private Action? m_OnCountDownComplete;
    private bool m_IsAsking;

    private static StringManager Strings => StringManager.Instance;

    /// <summary>Call before the countdown begins.</summary>
    public void RegisterOnCountDownComplete(Action onComplete) => m_OnCountDownComplete += onComplete;

    /// <returns>Empty when there is none.</returns>
    public ScoreUIUnit GetScoreUIUnitofId(int id) => scoreUnitsDict.GetValueOrDefault(id);

    /// <summary>Ignored after the play has ended, because the result screen has its own exit.</summary>
    public void OnCloseButtonClicked()
    {
        var manager = MiniGameplayManager.Instance;
        if (m_IsAsking || manager == null
            || MiniGameplayManager.GameState is not (MiniGameState.NotStarted or MiniGameState.Playing))
            return;
        if (m_FinishButton.IsActive)
        {
            m_Keeper.Finish();
            return;
        }
        m_IsAsking = true;
        blocker.IsActive = true;
        manager.PauseGamePlay();
        SceneUtils.DisplayGenericConfirmationPopup(
            Strings.GetString("minigame:confirmationmodal:title"),
            DescribeLoss(manager.MinigameId),
            Strings.GetString("confirmationmodal:yes"),
            Strings.GetString("confirmationmodal:no"),
            isLeaving =>
            {
                if (isLeaving)
                    MiniGamesUtil.ReturnToList(_ => GoOn(manager));
                else
                    GoOn(manager);
            },
            isLeaving: true);
    }

    private protected void ShowExit(bool isWon) => (m_ExitButton.IsActive, m_FinishButton.IsActive) = (!isWon, isWon);

    protected override void Started()
    {
        blocker.IsActive = true;
        m_OnCountDownComplete += OnCountDownComplete;
        countDown.StartCountDown(m_OnCountDownComplete);
        foreach (var unit in m_ScoreUnits)
            scoreUnitsDict[unit.id] = unit;
    }

    /// <summary>A play that was paid for costs the same until it is won.</summary>
    private static string DescribeLoss(int instanceId) =>
        MiniGamesUtil.GetMinigameOfId(instanceId) is { } game && MiniGamePlays.FindPrice(game)?.components is [var price, ..]
            ? Strings.GetString(
                "minigame:confirmationmodal:paid", [IconUtils.FormatItemQuantityWithInlineIconTag(price)])
            : Strings.GetString("minigame:confirmationmodal:message");

    /// <summary>Resumes the game, for example when the exit question is closed.</summary>
    private void GoOn(MiniGameplayManager manager)
    {
        m_IsAsking = false;
        if (this == null)
            return;
        manager.UnPauseGamePlay();
        blocker.IsActive = !MiniGameplayManager.IsPlaying;
    }

    private void OnCountDownComplete()
    {
        var manager = MiniGameplayManager.Instance;
        if (manager == null || MiniGameplayManager.GameState == MiniGameState.Paused)
            return;
        blocker.IsActive = false;
        manager.StartGamePlay();
    }
}
