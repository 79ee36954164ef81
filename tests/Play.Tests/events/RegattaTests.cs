using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class RegattaTests : PlayTest
{
    private const int Rosettes = 11;

    [Fact]
    public void Its_shifts_cost_their_own_energy_and_pay_for_bunting()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 201, 3));
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.AwaitScene("NIPIntroOutroModal", 60);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(1);

        Assert.Equal(30, Player.GetEnergyBalance(EnergyType.Standard, updatePredictedBalance: true)!.energy);
        var rosettes = Player.GetCurrencyBalance(Rosettes);
        Assert.InRange(rosettes, 5, 9);
        Run.Drag(new Vector2(1300, 600), new Vector2(300, 600));
        Run.Wait(1);
        Run.Tap("Marker regatta_bunting");
        Run.AwaitScene("MapGroupSelect");
        Run.Tap("flags_mapgroupselect_button");
        Run.Tap("Confirm");
        Run.Until(() => Player.GetCurrencyBalance(Rosettes) == rosettes - 5);
        Picture("regatta-town");
    }

    [Fact]
    public void A_worse_replay_changes_no_score_and_who_lacks_rosettes_is_led_to_the_regatta()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        var best = Play(stars: 3);
        Assert.Equal(best, Play(stars: 1));

        Run.Wait(1);
        Run.Drag(new Vector2(1300, 600), new Vector2(300, 600));
        Run.Wait(1);
        Run.Tap("Marker regatta_bunting");
        Run.AwaitScene("MapGroupSelect");
        Run.Tap("flags_mapgroupselect_button");
        Run.Tap("Confirm");
        Run.AwaitScene("NotEnoughNIPCurrencyModal");
        Run.Tap("NotEnoughNIPCurrencyModal/Go");
        Run.AwaitScene("NIPIntroOutroModal", 60);
    }

    /// <returns>The player's points on the board of all levels.</returns>
    private double Play(int stars)
    {
        Run.EnterLevel(new LevelPath(1, 201, 1));
        Run.EndShift(stars);
        Run.GoThroughOutro();
        Run.AwaitScene("NIPIntroOutroModal", 60);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        var run = LTEventManager.Instance.GetActiveEventOfType(LTEventType.nip)!;
        return LTEventManager.Instance.GetPlayerRowForEventLeaderboard(new(run.instanceId))!.score;
    }
}
