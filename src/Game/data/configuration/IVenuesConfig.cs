namespace Marrowick.Game;

/// <summary>The configuration as the level selection sees it.</summary>
public interface IVenuesConfig
{
    bool IsConfigLoaded { get; }

    void AddVenues(List<Venue> outVenues);

    Venue? GetVenueById(int id);

    Level? GetLevelById(LevelPath path);

    void OverrideLevel(Level levelOverride);
}
