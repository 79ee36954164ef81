/*
 * Predicts when standard energy will reach its cap and schedules a reminder for then, or nothing
 * if it is already full.
 */
namespace Marrowick.Game;

public sealed class ScheduleNotificationEnergyFull()
    : AScheduleNotification(LocalNotificationType.EnergyFull, "TS_EnergyFull")
{
    public override bool Schedule()
    {
        const int secondsInMinute = 60;
        if (GetLocalNotificationData() is not { } data
            || StaticConfigController.Instance.GetConstants() is not { energyRegenerationRatePerMin: > 0 } constants
            || PlayerDataController.Instance.GetEnergyBalance(EnergyType.Standard, updatePredictedBalance: true)
                is not { } balance)
            return false;
        var cap = balance.GetEnergyCap(ServerTimeController.Instance.GetServerTimeMS());
        // Missing energy times seconds per unit: with a cap of 30, energy 20 and a rate of 2 per
        // minute, 10 * (60 / 2) gives 300 seconds.
        var delay = (int)((float)(cap - balance.energy) * (secondsInMinute / constants.energyRegenerationRatePerMin));
        return (int)balance.energy < cap && delay > 0 && ScheduleWithinLimit(data, delay);
    }
}
