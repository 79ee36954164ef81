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

    /// <summary>Holders keep their object: it takes the new values.</summary>
    public static void Update(ref EnergyBalance? existing, EnergyBalance? updated)
    {
        if (updated is null)
            return;
        existing ??= new EnergyBalance();
        existing.Assign(updated);
    }

    /// <summary>Adds up to the cap; what lies above it already stays.</summary>
    public static double CappedAdd(double amount, double add, double cap) =>
        Math.Max(amount, Math.Min(amount + add, cap));

    public void Assign(EnergyBalance? other)
    {
        if (other is null)
            return;
        energy = other.energy;
        energyLastUpdateMs = other.energyLastUpdateMs;
        regularEnergyCap = other.regularEnergyCap;
        overrideEnergyCap = other.overrideEnergyCap;
        overrideCapExpiryMs = other.overrideCapExpiryMs;
    }

    public int GetEnergyCap(long nowMs) => nowMs < overrideCapExpiryMs ? HighestCap : regularEnergyCap;

    /// <summary>The energy at another time, later than the last update.</summary>
    public double Predict(long nowMs, float energyRegenPerMin)
    {
        if (energyRegenPerMin <= 0)
            return energy;
        var overrideLength = Math.Max(overrideCapExpiryMs - energyLastUpdateMs, 0);
        var duringOverride = Math.Clamp(nowMs - energyLastUpdateMs, 0, overrideLength);
        var afterOverride = Math.Max(nowMs - Math.Max(energyLastUpdateMs, overrideCapExpiryMs), 0);
        var msPerUnit = 60000d / energyRegenPerMin;
        var atOverrideEnd = CappedAdd(energy, duringOverride / msPerUnit, HighestCap);
        return CappedAdd(atOverrideEnd, afterOverride / msPerUnit, regularEnergyCap);
    }

    public override bool Equals(object? obj) => obj is EnergyBalance other && Values == other.Values;

    public override int GetHashCode() => Values.GetHashCode();

    private int HighestCap => Math.Max(regularEnergyCap, overrideEnergyCap);

    private (double, long, int, int, long) Values =>
        (energy, energyLastUpdateMs, regularEnergyCap, overrideEnergyCap, overrideCapExpiryMs);

    private static EnergyBalance ParseImpl(DictParser parser) => new(
        parser.GetDouble("energy"),
        parser.GetLong(parser.HasField("updatedAt") ? "updatedAt" : "energyLastUpdateDate"),
        parser.GetInt("regularEnergyCap"),
        parser.GetOptInt("overrideEnergyCap", 0),
        parser.GetOptLong("overrideExpiresAt", 0));
}
