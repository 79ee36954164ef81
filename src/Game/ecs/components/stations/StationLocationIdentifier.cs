using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Location in the venue that accepts a particular station of the configuration.</summary>
[PlainView]
public sealed class StationLocationIdentifier : IComponent
{
    /// <summary>Prefix that the name of the station's template must have.</summary>
    public string stationAcceptedPrefabName = "";

    public bool recipeOutputReplacesLevelSuffix;

    /// <summary>Prefix that the text id of the station's name must have; empty for any.</summary>
    public string locIdNamePrefix = "";

    public bool disableTappableColliderIfNotInUse;

    public override string ToString() =>
        $"StationLocationIdentifier({stationAcceptedPrefabName}"
        + $"{(locIdNamePrefix == "" ? "" : $", {locIdNamePrefix}")})";
}
