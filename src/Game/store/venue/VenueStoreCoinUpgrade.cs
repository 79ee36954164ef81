using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Game;

/// <summary>Dish or station that earns more coins at its next level.</summary>
public sealed class VenueStoreCoinUpgrade
{
    public VenueStoreCoinUpgrade(Supply supply) => Supply = supply;

    public VenueStoreCoinUpgrade(Station station) => Station = station;

    public Station? Station { get; }

    public Supply? Supply { get; }

    [MemberNotNullWhen(true, nameof(Station))]
    public bool IsStation => Station is not null;

    [MemberNotNullWhen(true, nameof(Supply))]
    public bool IsSupply => Supply is not null;
}
