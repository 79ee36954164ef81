namespace Marrowick.Server;

[Saved("energy")]
internal sealed class EnergyState
{
    /// <summary>Null until energy is used for the first time.</summary>
    public EnergyBalance? Balance { get; set; }

    /// <summary>Energy for events; null until it is used for the first time.</summary>
    public EnergyBalance? EventBalance { get; set; }

    /// <summary>Whether the free first refill was used.</summary>
    public bool HasHadFreeRefill { get; set; }
}
