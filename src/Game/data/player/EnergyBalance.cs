namespace Marrowick.Game;

/// <summary>Energy that grows with server time. Times are Unix milliseconds.</summary>
public sealed class EnergyBalance
{
    public static readonly Func<DictParser, EnergyBalance> Parse = ParseImpl;

    /// <summary>At the last update; has a fraction between two units.</summary>
    public double energy;

    public long energyLastUpdateMs;
    public int regularEnergyCap;

    /// <summary>Holds instead of a lower regular cap until <see cref="overrideCapExpiryMs"/>.</summary>
    public int overrideEnergyCap;

    public long overrideCapExpiryMs;

    public EnergyBalance() { }

    public EnergyBalance(
        double energy, long energyLastUpdateMs, int regularEnergyCap, int overrideEnergyCap, long overrideCapExpiryMs)
    {
        this.energy = energy;
        this.energyLastUpdateMs = energyLastUpdateMs;
        this.regularEnergyCap = regularEnergyCap;
        this.overrideEnergyCap = overrideEnergyCap;
        this.overrideCapExpiryMs = overrideCapExpiryMs;
    }

    private static EnergyBalance ParseImpl(DictParser parser) => new(
        parser.GetDouble("energy"),
        parser.GetLong(parser.HasField("updatedAt") ? "updatedAt" : "energyLastUpdateDate"),
        parser.GetInt("regularEnergyCap"),
        parser.GetOptInt("overrideEnergyCap", 0),
        parser.GetOptLong("overrideExpiresAt", 0));
}
