using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A place in the venue, and which station of the configuration is set up there.</summary>
[PlainView]
public sealed class StationLocationIdentifier : IComponent
{
    /// <summary>The name of that station's template begins so.</summary>
    public string stationAcceptedPrefabName = "";

    public bool recipeOutputReplacesLevelSuffix;

    /// <summary>If not empty, the text id of the station's name must begin so too.</summary>
    public string locIdNamePrefix = "";

    public bool disableTappableColliderIfNotInUse;

    public override string ToString() =>
        $"StationLocationIdentifier({stationAcceptedPrefabName}"
        + $"{(locIdNamePrefix == "" ? "" : $", {locIdNamePrefix}")})";
}
