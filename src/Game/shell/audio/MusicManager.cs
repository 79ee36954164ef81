using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays the music for the current place. Each place has one piece, which changes with the state while it plays.
/// </summary>
public sealed partial class MusicManager : ASingleton<MusicManager>
{
    /// <summary>Milliseconds by which a new piece is ahead of the one that it replaces.</summary>
    private const int Lead = 250;

    private readonly AudioConfigManager m_Config = AudioConfigManager.Instance;
    private int m_NumRequests;

    /// <summary>Number of the latest request that has been fulfilled. Earlier ones are outdated.</summary>
    private int m_LastMet;

    /// <summary>Null after the music was stopped.</summary>
    public AudioEventInstance? CurrentMusicEvent { get; private set; }

    public string CurrentMusicEventName => CurrentMusicEvent?.EventName ?? "";

    public bool IsMusicPlaying => CurrentMusicEvent?.IsPlaying() == true;

    public MusicState CurrentMusicState { get; private set; }

    public MusicState PreviousMusicState { get; private set; }

    /// <summary>State that <see cref="MusicState.MapLastKnown"/> stands for.</summary>
    public MusicState LastKnownMapMusicState { get; set; } = MusicState.Map;

    /// <summary>Uses a calmer variant once the player knows the music of the town.</summary>
    public bool MellowMode { get; set; }

    /// <summary>Whether the music of the town may change with the camera position.</summary>
    public bool MapMusicTransitionAllowed { get; set; } = true;

    /// <summary>Keeps the current music for states that have none of their own.</summary>
    public void PlayMusicState(MusicState newMusicState)
    {
        if (newMusicState == MusicState.NONE)
            StopMusic();
        else if (AudioBankUtils.Instance.RequiredBanksLoaded()
            && Replace(newMusicState) is var state && IsAllowed(state)
            && m_Config.GetMusicStateInfo(state) is { } info)
            LoadMusicBankAndStart(info);
    }

    /// <summary>Changes the state only if its piece is already playing.</summary>
    public void PlayStateOfCurrentMusic(MusicState state)
    {
        if (m_Config.GetMusicStateInfo(state) is { } info
            && m_Config.IsSameMusic(CurrentMusicEventName, info.musicEventPath))
            PlayMusicState(state);
    }

    public void StopMusic()
    {
        m_LastMet = m_NumRequests;
        EndCurrentMusic();
    }

    /// <summary>Returns null when there is no music.</summary>
    public Tween? TweenMusicVolume(float endVolume, float duration, Action? onComplete = null) =>
        CurrentMusicEvent?.TweenVolume(endVolume, duration).OnEnd(() => InvokeUtils.ProtectedInvoke(onComplete));

    private void EndCurrentMusic()
    {
        if (CurrentMusicEvent is not { } music)
            return;
        CurrentMusicEvent = null;
        music.EventStoppedDelegate += AudioBankUtils.Instance.UnloadInactiveMusicBanks;
        music.Stop(0);
    }

    private void LoadMusicBankAndStart(MusicStateInfo info)
    {
        var music = PlayableOf(info.musicEventPath.Length > 0 ? info.musicEventPath : GetVenueMusicPath());
        var request = ++m_NumRequests;
        AudioBankUtils.Instance.LoadBank(m_Config.GetBankNameForMusicEvent(music), isLoaded =>
        {
            if (!isLoaded || request <= m_LastMet)
                return;
            m_LastMet = request;
            StartMusicWithParameter(info, music);
        });
    }

    private string GetVenueMusicPath() =>
        PlayableOf(m_Config.GetMusicForVenueId(LevelSelectionController.Instance.GetSelectedVenueId(1)));

    /// <summary>Returns the music itself, or its fallback until its bank has loaded.</summary>
    private string PlayableOf(string music) =>
        AudioBankUtils.Instance.IsBankDownloaded(m_Config.GetBankNameForMusicEvent(music))
            ? music
            : m_Config.GetFallbackMusicEventIfExists(music);

    private void StartMusicWithParameter(MusicStateInfo info, string eventName)
    {
        if (PlayMusic(eventName, IsSameMusicGroup(CurrentMusicState, info.musicState)) is not { } music)
            return;
        UpdateMusicState(info.musicState);
        if (info.musicState is MusicState.VenueOutroWin or MusicState.VenueOutroLose)
            FollowEnding(music);
        foreach (var parameter in info.parameters)
            music.SetParameterValue(parameter.name, parameter.value);
        AudioLogger.LogMusicParameters(info);
    }

    /// <summary>Does not restart music that is already playing.</summary>
    /// <param name="setTimelinePosition">Continues at the position of the previous music.</param>
    private AudioEventInstance? PlayMusic(string musicId, bool setTimelinePosition)
    {
        var before = CurrentMusicEvent;
        if (before is not null && before.IsPlaying() && m_Config.IsSameMusic(before.EventName, musicId))
            return before;
        var position = Lead + (before?.GetTimelinePosition() ?? 0);
        EndCurrentMusic();
        CurrentMusicEvent = AudioManager.Instance.PlayMusic(musicId);
        if (setTimelinePosition)
            CurrentMusicEvent?.SetTimelinePosition(position);
        return CurrentMusicEvent;
    }

    /// <summary>
    /// Plays calm music while the last chord fades, since the report and the shop after a shift may stay open for long.
    /// </summary>
    private void FollowEnding(AudioEventInstance ending)
    {
        const float lastChord = 2;
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (ending == CurrentMusicEvent)
                    PlayMusicState(MusicState.MapMellow);
            },
            AudioEventInstance.GetEventLength(ending.EventName) - lastChord);
    }

    private void UpdateMusicState(MusicState state)
    {
        if (state == CurrentMusicState || s_PassingStates.Contains(state))
            return;
        PreviousMusicState = CurrentMusicState;
        CurrentMusicState = state;
        AudioLogger.Log($"{this} Switching Music State to {state}");
    }

    private bool IsSameMusicGroup(MusicState previous, MusicState next) =>
        m_Config.GetMusicStateInfo(previous) is { musicGroup: not MusicGroup.NONE and var group }
        && m_Config.GetMusicStateInfo(next)?.musicGroup == group;
}
