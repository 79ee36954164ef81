using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays the music that fits where the player is. Places have one piece each, which their states change while it plays.
/// </summary>
public sealed partial class MusicManager : ASingleton<MusicManager>
{
    /// <summary>Milliseconds by which a piece is ahead of the one that it takes over from.</summary>
    private const int Lead = 250;

    private readonly AudioConfigManager m_Config = AudioConfigManager.Instance;
    private int m_NumRequests;

    /// <summary>The number of the latest request that has been met. One before it comes too late.</summary>
    private int m_LastMet;

    /// <summary>Null when none was started since the last stop.</summary>
    public AudioEventInstance? CurrentMusicEvent { get; private set; }

    public string CurrentMusicEventName => CurrentMusicEvent?.EventName ?? "";

    public bool IsMusicPlaying => CurrentMusicEvent?.IsPlaying() == true;

    public MusicState CurrentMusicState { get; private set; }

    public MusicState PreviousMusicState { get; private set; }

    /// <summary>What <see cref="MusicState.MapLastKnown"/> plays.</summary>
    public MusicState LastKnownMapMusicState { get; set; } = MusicState.Map;

    /// <summary>The player knows the tune of the town by now.</summary>
    public bool MellowMode { get; set; }

    /// <summary>The music of the town may change with where the player looks.</summary>
    public bool MapMusicTransitionAllowed { get; set; } = true;

    /// <summary>Some states have no music of their own, or none at this moment: then nothing changes.</summary>
    public void PlayMusicState(MusicState newMusicState)
    {
        if (newMusicState == MusicState.NONE)
            StopMusic();
        else if (AudioBankUtils.Instance.RequiredBanksLoaded()
            && Replace(newMusicState) is var state && IsAllowed(state)
            && m_Config.GetMusicStateInfo(state) is { } info)
            LoadMusicBankAndStart(info);
    }

    /// <summary>Only changes the music that plays. Where another one does, nothing happens.</summary>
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

    /// <summary>Null when there is no music.</summary>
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

    /// <summary>The music itself, or what plays while its bank is not there yet.</summary>
    private string PlayableOf(string music) =>
        AudioBankUtils.Instance.IsBankDownloaded(m_Config.GetBankNameForMusicEvent(music))
            ? music
            : m_Config.GetFallbackMusicEventIfExists(music);

    private void StartMusicWithParameter(MusicStateInfo info, string eventName)
    {
        if (PlayMusic(eventName, IsSameMusicGroup(CurrentMusicState, info.musicState)) is not { } music)
            return;
        UpdateMusicState(info.musicState);
        foreach (var parameter in info.parameters)
            music.SetParameterValue(parameter.name, parameter.value);
        AudioLogger.LogMusicParameters(info);
    }

    /// <summary>Music that plays already plays on.</summary>
    /// <param name="setTimelinePosition">It takes over where the music before it is.</param>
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
