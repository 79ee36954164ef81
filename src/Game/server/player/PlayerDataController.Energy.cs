namespace Marrowick.Game;

/// <summary>
/// Energy, which regenerates over time. The local balance is a prediction, corrected by occasional values from the
/// server.
/// </summary>
public sealed partial class PlayerDataController
{
    /// <param name="updatePredictedBalance">First updates the prediction to the current time.</param>
    public EnergyBalance? GetEnergyBalance(EnergyType energyType, bool updatePredictedBalance)
    {
        var balance = Player?.GetEnergyBalance(energyType);
        if (balance is not null && updatePredictedBalance)
            UpdatePredictedEnergyBalance(balance, GetEnergyRegenRate(energyType));
        return balance;
    }

    /// <summary>Never decreases the balance.</summary>
    public static void UpdatePredictedEnergyBalance(EnergyBalance? energyBalance, float energyRegenRatePerMin)
    {
        if (energyBalance is null || energyRegenRatePerMin <= 0)
            return;
        var now = ServerTimeController.Instance.GetServerTimeMS();
        var energy = energyBalance.Predict(now, energyRegenRatePerMin);
        if (energy <= energyBalance.energy)
            return;
        energyBalance.energy = energy;
        energyBalance.energyLastUpdateMs = now;
    }

    /// <summary>Rounds down to whole units.</summary>
    public int GetEnergyAmount(EnergyType energyType, bool updatePredictedBalance) =>
        (int)(GetEnergyBalance(energyType, updatePredictedBalance)?.energy ?? 0);

    /// <summary>Returns false when there is not enough. The server deducts it when the level starts.</summary>
    public bool ConsumeEnergy(EnergyType energyType, int energy)
    {
        var balance = GetEnergyBalance(energyType, updatePredictedBalance: false);
        if (!ConsumeEnergyFromBalance(balance, energy, GetEnergyRegenRate(energyType)))
            return false;
        InvokeUtils.ProtectedInvoke(OnEnergyChanged, energyType);
        return true;
    }

    public static bool ConsumeEnergyFromBalance(EnergyBalance? energyBalance, int energy, float energyRegenRatePerMin)
    {
        if (energyBalance is null)
        {
            DebugUtils.LogError("Trying to consume energy from a non existant energy balance!");
            return false;
        }
        var now = ServerTimeController.Instance.GetServerTimeMS();
        var available = energyBalance.Predict(now, energyRegenRatePerMin);
        if (available < energy)
        {
            DebugUtils.LogError("Trying to consume more energy than is available from an energy balance!");
            return false;
        }
        energyBalance.energyLastUpdateMs = now;
        energyBalance.energy = available - energy;
        return true;
    }

    /// <summary>Applies the balance from the server.</summary>
    public void UpdateEnergyBalance(EnergyType energyType, EnergyBalance? updatedBalance)
    {
        if (updatedBalance is null || Player is not { } player)
            return;
        player.UpdateEnergyBalance(energyType, updatedBalance);
        InvokeUtils.ProtectedInvoke(OnEnergyChanged, energyType);
    }

    private static float GetEnergyRegenRate(EnergyType energyType) =>
        Config.Config?.constants?.GetEnergyRegenRatePerMin(energyType) ?? 0;

    private void ChangeEnergy(PlayerData player, EnergyType energyType, int amountToAdd)
    {
        if (player.GetEnergyBalance(energyType) is not { } balance)
            return;
        // Regenerate first: the cap must not cut off energy that is added on top.
        UpdatePredictedEnergyBalance(balance, GetEnergyRegenRate(energyType));
        balance.energy += amountToAdd;
        InvokeUtils.ProtectedInvoke(OnEnergyChanged, energyType);
    }
}
