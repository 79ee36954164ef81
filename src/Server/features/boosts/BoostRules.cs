using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Something that changes a shift.</summary>
/// <param name="IsMicro">Used in the middle of a shift, never taken along.</param>
internal sealed record BoostRules(
    int Id, bool IsMicro, int UnlockVenueId, int UnlockChapterId, int UnlockLevelId, BoostRules.Effect[] Effects)
{
    private const int FirstPackage = 2000, FirstPackageOfKitchens = 7000;

    /// <summary>From here on boosts are for kitchens, and cost sand dollars.</summary>
    private const int FirstOfKitchens = 10;

    /// <summary>The package that sells one.</summary>
    [JsonIgnore]
    public int PackageId => Id + (Id < FirstOfKitchens ? FirstPackage : FirstPackageOfKitchens);

    /// <summary>The first level that has it.</summary>
    [JsonIgnore]
    public LevelPath OpensAt => new(UnlockVenueId, UnlockChapterId, UnlockLevelId);

    [JsonIgnore]
    public bool IsForAllVenues => Effects.Any(effect => effect.Venue == 0);

    public bool WorksIn(int venueId) => Effects.Any(effect => effect.Venue == 0 || effect.Venue == venueId);

    /// <param name="Venue">0 for all.</param>
    internal sealed record Effect(string Type, int Value, int Venue = 0);
}
