using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Boost that changes a shift.</summary>
/// <param name="IsMicro">Whether it is used during a shift instead of being chosen before it.</param>
internal sealed record BoostRules(
    int Id, bool IsMicro, int UnlockVenueId, int UnlockChapterId, int UnlockLevelId, BoostRules.Effect[] Effects)
{
    private const int FirstPackage = 2000, FirstPackageOfKitchens = 7000;

    /// <summary>First id of the boosts for kitchens, which cost sand dollars.</summary>
    private const int FirstOfKitchens = 10;

    /// <summary>Id of the package that sells one.</summary>
    [JsonIgnore]
    public int PackageId => Id + (Id < FirstOfKitchens ? FirstPackage : FirstPackageOfKitchens);

    /// <summary>First level in which it is available.</summary>
    [JsonIgnore]
    public LevelPath OpensAt => new(UnlockVenueId, UnlockChapterId, UnlockLevelId);

    [JsonIgnore]
    public bool IsInFirstVenue => WorksIn(1);

    [JsonIgnore]
    public bool OnlyPreventsBurning => Effects.All(effect => effect.Type == "noRuinTimers");

    [JsonIgnore]
    public bool OnlyHurriesCook => Effects.All(effect => effect.Type == "fixedHelperOrderInMilliseconds");

    [JsonIgnore]
    public bool OnlyAddsToppings => Effects.All(effect => effect.Type == "autoMod");

    public bool WorksIn(int venueId) => Effects.Any(effect => effect.Venue == 0 || effect.Venue == venueId);

    /// <param name="Venue">0 for all venues.</param>
    internal sealed record Effect(string Type, int Value, int Venue = 0);
}
