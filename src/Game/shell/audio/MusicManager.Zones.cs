namespace Marrowick.Game;

public sealed partial class MusicManager
{
    /// <summary>Set by the town.</summary>
    public MapZoneMusicTransition.MapZoneToMusic[] ZoneToMusicMap { private get; set; } = [];

    /// <summary>Seconds of real time; long ago at first.</summary>
    public double LastMusicOverrideTimestamp { get; set; } = double.NegativeInfinity;

    /// <summary>What is heard where the player looks around in town.</summary>
    public MusicState GetMusicStateForCurrentMapZone()
    {
        var zone = MapZoneManager.InstanceExists ? MapZoneManager.Instance!.GetCurrentZones().LastOrDefault() : null;
        return zone != null && Array.Find(ZoneToMusicMap, entry => entry.mapZone == zone) is { } found
            ? found.musicState
            : LastKnownMapMusicState;
    }

    /// <summary>For a screen with its own music from which the player returns to town: there goes on what played before.</summary>
    public void ResumeInTown()
    {
        const float secondsToTown = 2;
        // By then the town has its own music again, and what was before that is the screen's.
        var previous = PreviousMusicState;
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                // He may be in the shop already.
                if (GlobalStoreManager.Instance.GlobalStoreState == GlobalStoreManager.StoreState.Closed)
                    PlayMusicState(previous);
            },
            secondsToTown);
    }
}
