namespace Marrowick.Game;

/// <summary>Part of the configuration that level selection needs.</summary>
public interface IVenuesConfig
{
    bool IsConfigLoaded { get; }

    void AddVenues(List<Venue> outVenues);

    Venue? GetVenueById(int id);

    Level? GetLevelById(LevelPath path);

    void OverrideLevel(Level levelOverride);
}
