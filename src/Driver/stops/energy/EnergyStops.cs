/*
 * Shows what happens when energy runs out: the offer to refill it, the refill itself and the lack
 * of pearls for it, also for the regatta and the van. ToEnergyOffer and ToRefill are stops as well
 * as steps, which ToLackOfPearls repeats until the player can no longer pay.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class EnergyStops
{
    [Stop("OutOfEnergyModal", From = "LevelIntro.NoEnergy")]
    public static void ToEnergyOffer(GameRun run) => run.Tap("LevelIntro/Play");

    [Stop("RewardsModal", From = "OutOfEnergyModal", Back = "LevelIntro", ChangesPlayer = true)]
    public static void ToRefill(GameRun run) => run.Tap("Refill");

    [Stop("OutOfEnergyModal.Full", From = "Map")]
    public static void ToFullEnergy(GameRun run) => run.Tap("energy/Plus");

    [Stop("OutOfEnergyModal.Regatta", From = "NIPEventHomeModal", ChangesPlayer = true)]
    public static void ToRegattaEnergy(GameRun run)
    {
        run.StartLevel(new LevelPath(1, 201, 1));
        run.Tap("Energy/Plus");
    }

    [Stop("OutOfEnergyModal.Van", From = "CookingLevelIntro", ChangesPlayer = true)]
    public static void ToPlays(GameRun run)
    {
        for (var i = 0; i < 3; i++)
            run.StartLevel(new LevelPath(10, 1, 1));
        // The modal is shown only after this refresh, so that it finds the events as they are
        // after the three starts.
        run.Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
        OutOfEnergyModal.Show(
            OutOfEnergyModal.OutOfEnergyType.Cooking, OutOfEnergyModal.EnergyPurchaseContext.OutOfEnergy, null, null);
    }

    [Stop("GenericMessage", From = "LevelIntro.NoEnergy", Back = "OutOfEnergyModal")]
    public static void ToLackOfPearls(GameRun run)
    {
        // Refills until less than 10 of currency 2 is left: if a refill costs 10, a balance of 25
        // takes two rounds, to 15 and 5. Energy is spent after each round, because the offer opens
        // only without energy. If the balance is too low from the start, no round is needed, as
        // LevelIntro.NoEnergy already begins without energy.
        for (; PlayerDataController.Instance.GetCurrencyBalance(2) >= 10; run.SpendEnergy(levels: 6))
        {
            ToEnergyOffer(run);
            ToRefill(run);
            run.AwaitScene("RewardsModal");
            run.AwaitScene("LevelIntro");
        }
        ToEnergyOffer(run);
        ToRefill(run);
    }
}
