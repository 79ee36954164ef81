namespace Marrowick.Game;

/// <summary>Energy that regenerates with server time. Times are Unix milliseconds.</summary>
public sealed class EnergyBalance
{
    public static readonly Func<DictParser, EnergyBalance> Parse = ParseImpl;

    /// <summary>Energy at the last update, with a fraction for the next unit.</summary>
    public double energy;

    public long energyLastUpdateMs;
    public int regularEnergyCap;

    /// <summary>Replaces a lower regular cap until <see cref="overrideCapExpiryMs"/>.</summary>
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

    /// <summary>Copies the new values into the existing object, so that references to it stay valid.</summary>
    public static void Update(ref EnergyBalance? existing, EnergyBalance? updated)
    {
        if (updated is null)
            return;
        existing ??= new EnergyBalance();
        existing.Assign(updated);
    }

    /// <summary>Adds up to the cap. An amount already above the cap is kept.</summary>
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

    /// <summary>Returns the energy at a later time.</summary>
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
