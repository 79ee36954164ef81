namespace Marrowick.Server;

/// <summary>Energy that comes back with time.</summary>
/// <param name="Energy">At the last update; has a fraction between two units.</param>
/// <param name="UpdatedAt">Unix milliseconds.</param>
internal sealed record EnergyBalance(double Energy, long UpdatedAt, int RegularEnergyCap)
{
    /// <summary>A clock that was turned back neither gives nor takes any.</summary>
    public EnergyBalance At(long now, double perMinute)
    {
        var grown = Energy + Math.Max(now - UpdatedAt, 0) * perMinute / 60_000;
        return this with { Energy = Math.Max(Energy, Math.Min(grown, RegularEnergyCap)), UpdatedAt = now };
    }
}
