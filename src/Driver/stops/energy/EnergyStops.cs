using Marrowick.Game;

namespace Marrowick.Driver;

internal static class EnergyStops
{
    [Stop("OutOfEnergyModal", From = "LevelIntro.NoEnergy")]
    public static void ToEnergyOffer(GameRun run) => run.Tap("Play without energy");

    [Stop("RewardsModal", From = "OutOfEnergyModal", ChangesPlayer = true)]
    public static void ToRefill(GameRun run) => run.Tap("Refill");

    [Stop("OutOfEnergyModal.Full", From = "LevelIntro.NoEnergy", ChangesPlayer = true)]
    public static void ToFullEnergy(GameRun run)
    {
        ToEnergyOffer(run);
        ToRefill(run);
        run.AwaitScene("RewardsModal");
        run.AwaitScene("OutOfEnergyModal");
    }

    [Stop("GenericMessage", From = "LevelIntro.NoEnergy", Back = "OutOfEnergyModal")]
    public static void ToLackOfPearls(GameRun run)
    {
        for (; PlayerDataController.Instance.GetCurrencyBalance(2) >= 10; run.SpendEnergy(levels: 6))
        {
            ToFullEnergy(run);
            run.Tap("OK");
            run.AwaitScene("LevelIntro");
        }
        ToEnergyOffer(run);
        ToRefill(run);
    }
}
