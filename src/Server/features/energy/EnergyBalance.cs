namespace Marrowick.Server;

/// <summary>Energy that regenerates over time.</summary>
/// <param name="Energy">Balance at the last update; may have a fraction.</param>
/// <param name="UpdatedAt">Unix milliseconds.</param>
internal sealed record EnergyBalance(double Energy, long UpdatedAt, int RegularEnergyCap)
{
    public bool IsFull => Energy >= RegularEnergyCap;

    /// <summary>Unchanged when the clock was set back.</summary>
    public EnergyBalance At(long now, double perMinute)
    {
        var grown = Energy + Math.Max(now - UpdatedAt, 0) * perMinute / 60_000;
        return this with { Energy = Math.Max(Energy, Math.Min(grown, RegularEnergyCap)), UpdatedAt = now };
    }
}
