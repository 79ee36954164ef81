/*
 * Listens to MapZoneManager and turns each entered zone into a music state by way of
 * m_ZoneToMusicMap. A request passes the zone and tag checks, then may be swapped for an episode's
 * music shortly after arrival, and is finally played by MusicManager. Frame restarts music that
 * has stopped, switches to the mellow mode and keeps the override's timestamp fresh. That
 * timestamp lives in MusicManager, so the cooldown does not depend on this component's lifetime.
 */
using Marrowick.Engine;
using static Marrowick.Game.MusicManager;

namespace Marrowick.Game;

/// <summary>Changes the town's music according to the zone in view, and keeps it playing.</summary>
public sealed class MapZoneMusicTransition : Component
{
    private const string MapBank = "SFX_Common_Map";

    /// <summary>Seconds after arrival within which an episode's music can take over.</summary>
    private const double LatestOverride = 10;

    /// <summary>Time in town after which the quieter version of the music is used.</summary>
    [Authored] internal int m_TimeTillMellowModeInSeconds;

    [Authored] internal MapZoneToMusic[] m_ZoneToMusicMap = [];

    /// <summary>Music of episodes. The first active one plays for a while after the player has arrived.</summary>
    [Authored] internal MusicOverride[] m_MusicOverrides = [];

    /// <summary>
    /// Only requests for these states can be replaced by an episode's music.
    /// </summary>
    [Authored] internal MusicState[] m_MusicStatesToOverride = [];

    /// <summary>
    /// Allows the override to start just once per visit; one already playing on arrival counts.
    /// </summary>
    [Authored] internal bool m_TriggerOnce;

    /// <summary>Seconds, like the next field.</summary>
    [Authored] internal float m_OverrideCooldown;

    /// <summary>
    /// Counted from arrival in town, not from the start of the override. Until then zones cannot
    /// replace the episode's music.
    /// </summary>
    [Authored] internal float m_OverrideDurationInSeconds;

    private double m_TimeEntered;
    private bool m_EpisodeOverrideMode;
    private bool m_EpisodeOverrideDurationFinished;
    private bool m_DidTrigger;
    private bool m_GameRestarted;

    private static MusicManager Music => MusicManager.Instance;

    private static double Now => Runtime.Clock.RealTime;

    private bool IsOverridePlaying =>
        FindActiveOverride() is { } active && Music.CurrentMusicState == active.musicState && Music.IsMusicPlaying;

    /// <summary>Updates the mode, since an episode may start or end while the player is in town.</summary>
    public void SetOverrideMode() => m_EpisodeOverrideMode = FindActiveOverride() is not null;

    public void OnMapTransition(MapZoneEvent zoneEvent, MapZone zone)
    {
        if (zoneEvent != MapZoneEvent.EnterZone)
            return;
        // Does not stop at the first match, so a zone may have several entries with different
        // tags.
        foreach (var entry in m_ZoneToMusicMap)
        {
            if (entry.mapZone == zone && IsTransitionAllowed(zone) && !IsInactiveTag(entry.tagCheck))
                TryMapMusicTransition(entry.musicState);
        }
    }

    protected override void Started()
    {
        AudioBankUtils.Instance.LoadBank(MapBank);
        Music.ZoneToMusicMap = m_ZoneToMusicMap;
        var zones = MapZoneManager.Instance;
        if (zones != null)
            zones.OnZoneEvent += OnMapTransition;
        // The arrival time, mode and trigger flag must be set before the zones are replayed below,
        // because the override decision reads all three.
        m_TimeEntered = Now;
        SetOverrideMode();
        m_DidTrigger = IsOverridePlaying;
        if (m_DidTrigger)
            Music.LastMusicOverrideTimestamp = Now;
        GameEventManager.AddObserver<OnGameRestart>(OnGameRestarted);
        // The camera may already be inside a zone.
        foreach (var zone in zones != null ? zones.GetCurrentZones().ToArray() : [])
            OnMapTransition(MapZoneEvent.EnterZone, zone);
    }

    protected override void Frame()
    {
        if (m_GameRestarted)
            return;
        var secondsInTown = Now - m_TimeEntered;
        // Only ever switches the mode on here; nothing in this class switches it off.
        Music.MellowMode |= secondsInTown > m_TimeTillMellowModeInSeconds;
        m_EpisodeOverrideDurationFinished |= m_EpisodeOverrideMode && secondsInTown > m_OverrideDurationInSeconds;
        if (!Music.IsMusicPlaying && !SceneManager.Instance.IsTransitioning)
            Music.PlayMusicState(Music.GetMusicStateForCurrentMapZone());
        // Renewed while the override plays, so the cooldown runs from when it was last heard.
        if (IsOverridePlaying)
            Music.LastMusicOverrideTimestamp = Now;
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<OnGameRestart>(OnGameRestarted);
        if (MapZoneManager.InstanceExists)
            MapZoneManager.Instance!.OnZoneEvent -= OnMapTransition;
    }

    private static bool IsActiveTag(params string[] tagIds) => TagUtils.HasActiveTimeLimitedTag(
        tagIds, ServerTimeController.Instance.GetServerDateTime(), StaticConfigController.Instance.Config);

    /// <summary>
    /// An empty tag, or one that the config does not know, does not block the entry. Only a known
    /// tag outside its period does.
    /// </summary>
    private static bool IsInactiveTag(string tagId) =>
        tagId.Length > 0
        && StaticConfigController.Instance.Config?.IsTag(tagId) == true
        && !IsActiveTag(tagId);

    private bool IsTransitionAllowed(MapZone zone)
    {
        // The episode's music holds out against zone changes until its duration is over.
        if (IsOverridePlaying && !m_EpisodeOverrideDurationFinished)
            return false;
        return zone.ZoneType switch
        {
            MapZoneType.None or MapZoneType.EventArea => true,
            MapZoneType.Neighborhood => PlayerDataController.Instance.IsNeighborhoodUnlocked(zone.ZoneId),
            _ => false,
        };
    }

    private void TryMapMusicTransition(MusicState state)
    {
        // Asking for the state that is already current would only start it again.
        if (Music.MapMusicTransitionAllowed && state != Music.CurrentMusicState)
            PlayAndUpdateMusicState(state);
    }

    private void PlayAndUpdateMusicState(MusicState requested)
    {
        var state = OverrideMusicStateIfApplicable(requested);
        // True only when an override really replaces the request and is not playing yet.
        if (state != requested && state != Music.CurrentMusicState)
            (Music.LastMusicOverrideTimestamp, m_DidTrigger) = (Now, true);
        // Stores the state after the override, not the requested one.
        Music.LastKnownMapMusicState = state;
        Music.PlayMusicState(state);
    }

    private MusicState OverrideMusicStateIfApplicable(MusicState requested)
    {
        // Every condition must hold for an override. With an arrival at second 100, a request at
        // 109 can be replaced, but one at 110 cannot. A cooldown of 60 needs more than 60 seconds
        // since the last timestamp.
        if (!m_EpisodeOverrideMode || m_DidTrigger && m_TriggerOnce || Now - m_TimeEntered >= LatestOverride
            || !m_MusicStatesToOverride.Contains(requested)
            || Now - Music.LastMusicOverrideTimestamp <= m_OverrideCooldown
            || FindActiveOverride() is not { } active)
            return requested;
        Music.LastMusicOverrideTimestamp = Now;
        return active.musicState;
    }

    /// <summary>
    /// Array order sets the priority when several episodes are active. Entries without music are
    /// passed over.
    /// </summary>
    private MusicOverride? FindActiveOverride() => Array.Find(
        m_MusicOverrides,
        static candidate => candidate.musicState != MusicState.NONE && IsActiveTag(candidate.episodeTags));

    private void OnGameRestarted(GameEvent e) => m_GameRestarted = true;

    /// <summary>Music of a zone.</summary>
    public sealed class MapZoneToMusic
    {
        public MapZone? mapZone;
        public MusicState musicState;

        /// <summary>Tag that must be active; empty for always.</summary>
        public string tagCheck = "";
    }

    public sealed class MusicOverride
    {
        public string[] episodeTags = [];
        public MusicState musicState;
    }
}
