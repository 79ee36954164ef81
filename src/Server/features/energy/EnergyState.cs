namespace Marrowick.Server;

[Saved("energy")]
internal sealed class EnergyState
{
    /// <summary>None before the player has needed any.</summary>
    public EnergyBalance? Balance { get; set; }

    /// <summary>That for events; none before the player has needed any.</summary>
    public EnergyBalance? EventBalance { get; set; }

    /// <summary>The first refill costs nothing.</summary>
    public bool HasHadFreeRefill { get; set; }
}
