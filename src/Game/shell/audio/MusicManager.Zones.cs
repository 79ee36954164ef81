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
}
