namespace Marrowick.Game;

/// <summary>Energy as currently displayed, without the amount that is still flying to the counter.</summary>
/// <param name="SecondsToNext">0 while the energy does not grow.</param>
public readonly record struct EnergyReading(int Count, int Cap, int SecondsToNext)
{
    public bool IsFull => Count >= Cap;

    /// <summary>Text such as "3/5".</summary>
    public string ShareText => $"{Count}/{Cap}";

    /// <summary>Text such as "4:05", or "2h 13m" from one hour.</summary>
    public string TimeText => SecondsToNext < 3600
        ? $"{SecondsToNext / 60}:{SecondsToNext % 60:D2}"
        : TimeFormatUtils.TextFormatTimeToTwoUnits(SecondsToNext);

    /// <summary>Returns null without a player or configuration.</summary>
    public static EnergyReading? Take(EnergyType type)
    {
        if (StaticConfigController.Instance.Config?.constants is not { } constants
            || PlayerDataController.Instance.GetEnergyBalance(type, updatePredictedBalance: true) is not { } balance)
            return null;
        var (count, cap) = ((int)balance.energy, balance.GetEnergyCap(ServerTimeController.Instance.GetServerTimeMS()));
        var rate = constants.GetEnergyRegenRatePerMin(type);
        var seconds = rate > 0 && count < cap ? MathF.Ceiling(60 / rate * (float)(count + 1 - balance.energy)) : 0;
        return new EnergyReading(Math.Max(count - HudDeferredCurrency.Energy, 0), cap, (int)seconds);
    }
}
