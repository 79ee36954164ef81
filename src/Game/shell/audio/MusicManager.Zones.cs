namespace Marrowick.Game;

public sealed partial class MusicManager
{
    /// <summary>Set by the town.</summary>
    public MapZoneMusicTransition.MapZoneToMusic[] ZoneToMusicMap { private get; set; } = [];

    /// <summary>Real time in seconds; negative infinity before the first override.</summary>
    public double LastMusicOverrideTimestamp { get; set; } = double.NegativeInfinity;

    /// <summary>Returns the music for the part of the town that the camera shows.</summary>
    public MusicState GetMusicStateForCurrentMapZone()
    {
        var zone = MapZoneManager.InstanceExists ? MapZoneManager.Instance!.GetCurrentZones().LastOrDefault() : null;
        return zone != null && Array.Find(ZoneToMusicMap, entry => entry.mapZone == zone) is { } found
            ? found.musicState
            : LastKnownMapMusicState;
    }

    /// <summary>Restores the previous music when the player returns to town from a screen with its own.</summary>
    public void ResumeInTown()
    {
        const float secondsToTown = 2;
        // Read before the town starts its own music, which changes the previous state.
        var previous = PreviousMusicState;
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                // The player may already be in the shop.
                if (GlobalStoreManager.Instance.GlobalStoreState == GlobalStoreManager.StoreState.Closed)
                    PlayMusicState(previous);
            },
            secondsToTown);
    }
}
