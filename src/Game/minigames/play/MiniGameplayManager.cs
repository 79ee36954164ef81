using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Controls one play of a mini-game from loading to the end. Everything in its scene moves only while <see
/// cref="IsPlaying"/> is true. Only the score calculator ends a play.
/// </summary>
public sealed partial class MiniGameplayManager : SingletonBehaviour<MiniGameplayManager>,
    IMiniGameplayEventsInvoker, IMiniGameParamsInvoker, IMGTimeUpdateTrigger, IMGLifeUpdateTrigger
{
    private const float SecondsUntilNextTry = 0.5f;
    private const float SoftMusic = 0.7f;
    private const float MusicFade = 1;

    [Authored] internal Camera m_Camera;

    /// <summary>Rises where a life is lost, with a picture of what took it if that disappears.</summary>
    [Authored] internal MGRisingMark m_LostLife;

    private MiniGame? m_MiniGame;
    private bool m_DataInitalized;
    private MiniGameState m_GameState, m_StateBeforePause;
    private Action? m_InvokeParams;
    private IMiniGameParamsHelper? m_MiniGameParamsHelper;
    private Tween? m_MusicFade;

    /// <summary>Set when the play was lost and continued.</summary>
    private bool m_WasContinued;

    public static MiniGameState GameState
    {
        get
        {
            var current = Instance;
            return current == null ? MiniGameState.NotStarted : current.m_GameState;
        }
        set
        {
            var current = Instance;
            if (current != null)
                current.m_GameState = value;
        }
    }

    public static bool IsPlaying => GameState == MiniGameState.Playing;

    public Action? GameStartEvent { get; set; }

    public Action? GamePausedEvent { get; set; }

    public Action? GameUnPausedEvent { get; set; }

    public Action<GameOverType>? GameOverEvent { get; set; }

    /// <summary>Id of the game instance.</summary>
    public int MinigameId { get; set; }

    public Action<IMiniGameParamsHelper?>? TriggerMiniGameParams { get; set; }

    public Action<int>? UpdateTime { get; set; }

    public Action<int>? UpdateLife { get; set; }

    /// <summary>Width divided by height.</summary>
    public float GetScreenAspectRatio => m_Camera.Aspect;

    public static bool IsAudioLoaded() => MiniGamesUtil.IsAudioLoaded();

    public static void LoadAudio() => MiniGamesUtil.LoadAudioBank();

    /// <summary>Starts a play on the server and loads its scene.</summary>
    /// <param name="onComplete">Called with whether the scene has loaded.</param>
    public static void LoadMinigame(MiniGame miniGame, Action<bool>? onComplete) =>
        MiniGamesUtil.MinigameStartRequest(miniGame.instanceId, (_, instanceId, isPlayUsed) =>
        {
            if (instanceId != miniGame.instanceId || !isPlayUsed || miniGame.GetAsset("scene", "gameplay") is not { } scene)
            {
                InvokeUtils.ProtectedInvoke(onComplete, false);
                return;
            }
            SceneManager.Instance.ForceChangeScene(
                scene.Path,
                _ =>
                {
                    var manager = Instance;
                    if (manager != null)
                    {
                        manager.m_MiniGame = miniGame;
                        manager.Initialize();
                    }
                    ViewedItemManager.Instance.MarkViewed(
                        ViewedItemType_IntId.MiniGames_Intro, miniGame.instanceId, true);
                    MiniGamesUtil.LogEvent(miniGame, "Play");
                    InvokeUtils.ProtectedInvoke(onComplete, true);
                },
                _ => InvokeUtils.ProtectedInvoke(onComplete, false));
        });

    public void Initialize()
    {
        if (m_DataInitalized || m_MiniGame is null)
            return;
        m_DataInitalized = true;
        FetchMiniGameId(null);
    }

    /// <param name="invokeParams">Called when the game is known, and again after each later call.</param>
    public void FetchMiniGameId(Action? invokeParams)
    {
        m_InvokeParams += invokeParams;
        if (m_MiniGame is not null)
            MinigameId = m_MiniGame.instanceId;
        if (m_DataInitalized)
            InvokeUtils.ProtectedInvoke(m_InvokeParams);
    }

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (m_DataInitalized)
        {
            m_MiniGameParamsHelper = paramsHelper;
            InvokeUtils.ProtectedInvoke(TriggerMiniGameParams, paramsHelper);
            return;
        }
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (this != null)
                    ApplyMiniGameParams(paramsHelper);
            },
            SecondsUntilNextTry);
    }

    public void StartGamePlay()
    {
        m_GameState = MiniGameState.Playing;
        FadeMusic(SoftMusic);
        InvokeUtils.ProtectedInvoke(GameStartEvent);
    }

    internal static void ShowLostLife(Vector3 place)
    {
        var manager = Instance;
        if (manager != null && manager.m_LostLife != null)
            manager.m_LostLife.SceneObject.Copy().GetComponent<MGRisingMark>()!.Show(place);
    }

    /// <summary>Works during the countdown too. Has no effect after the end.</summary>
    public void PauseGamePlay()
    {
        if (m_GameState is not (MiniGameState.NotStarted or MiniGameState.Playing))
            return;
        (m_StateBeforePause, m_GameState) = (m_GameState, MiniGameState.Paused);
        InvokeUtils.ProtectedInvoke(GamePausedEvent);
    }

    public void UnPauseGamePlay()
    {
        if (m_GameState != MiniGameState.Paused)
            return;
        m_GameState = m_StateBeforePause;
        InvokeUtils.ProtectedInvoke(GameUnPausedEvent);
    }

    protected override void Started()
    {
        if (!IsAudioLoaded())
            LoadAudio();
    }

    protected override void Destroyed()
    {
        m_GameState = MiniGameState.NotStarted;
        // The town's music may still be playing.
        FadeMusic(1);
        base.Destroyed();
    }

    private void FadeMusic(float volume)
    {
        m_MusicFade?.Kill();
        m_MusicFade = MusicManager.InstanceOrNull?.TweenMusicVolume(volume, MusicFade);
    }
}
