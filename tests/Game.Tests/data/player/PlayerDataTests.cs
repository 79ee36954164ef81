/*
 * Checks the energy balances of a player and the tolerance of PlayerData.Parse for damaged rows.
 * EnergyBalance.Predict is tested on balances built by hand, with times in milliseconds and one
 * energy gained per minute. The other tests go through a player, either the one logged in by
 * Town.Play or one parsed from a row.
 */
namespace Marrowick.Game.Tests;

public sealed class PlayerDataTests : GameTest
{
    [Fact]
    public void Events_without_energy_of_their_own_share_one_balance()
    {
        Town.Play("");
        var player = PlayerDataController.Instance.Player!;
        player.UpdateEnergyBalance(EnergyType.NIPEvent, new EnergyBalance(4, 0, 5, 0, 0));

        Assert.Equal(4, player.VVEEventEnergyBalance.energy);
        Assert.Equal(4, player.GetEnergyBalance(EnergyType.NIPEvent)!.energy);
        // An update for NIPEvent lands in VVEEventEnergyBalance, but a request for VVEEvent
        // returns the very object of the player's EnergyBalance.
        Assert.Same(player.EnergyBalance, player.GetEnergyBalance(EnergyType.VVEEvent));
    }

    /// <summary>
    /// The higher cap of 20 lasts ten minutes and the regular one is 10. Energy 5 grows to 15 by
    /// then and stops, since 15 is above the regular cap, but it is not cut back. A time before the
    /// last update, as with -3, changes nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(10, 15)]
    [InlineData(20, 15)]
    [InlineData(-3, 5)]
    public void Energy_grows_to_the_higher_cap_while_that_lasts(int minutes, double expected)
    {
        var balance = new EnergyBalance(5, 1000, 10, 20, 1000 + 10 * 60000);
        Assert.Equal(expected, balance.Predict(1000 + minutes * 60000, 1), 6);
    }

    /// <summary>
    /// Here the cap is 5: 3 + 2.5 is cut to 5, while 7 lies above the cap and stays. Parts of a
    /// minute count, so half a minute gives 0.5.
    /// </summary>
    [Theory]
    [InlineData(3, 2.5, 5)]
    [InlineData(7, 2.5, 7)]
    [InlineData(3, 0.5, 3.5)]
    public void Energy_never_falls_by_waiting(double energy, double minutes, double expected) =>
        Assert.Equal(expected, new EnergyBalance(energy, 0, 5, 0, 0).Predict((long)(minutes * 60000), 1), 6);

    [Fact]
    public void A_damaged_row_of_the_player_is_left_out()
    {
        ExpectErrors("for key 'characters'!");
        const string Hearts = "'hearts':0, 'currentSkinId':1, 'ownedSkinOverrideId':0";
        var player = Rows.Read(PlayerData.Parse, $$"""
            {'id':'p', 'name':'p', 'avatar':{'id':1}, 'closet':{'id':1}, 'energy':{'energy':1, 'updatedAt':7,
             'energyLastUpdateDate':5, 'regularEnergyCap':5}, 'displayName':null,
             'characters':[{'id':1, 'level':'x'}, {'id':2, 'level':3, {{Hearts}}, 'isLocked':false}]}
            """);
        // Character 1 has a level that is no number. Its row is reported and skipped, and the rest
        // of the player is still read.
        Assert.Equal([2], player.Characters.Keys);
        // A null display name becomes an empty text. Of the two time stamps in the energy row,
        // updatedAt with its 7 wins over energyLastUpdateDate.
        Assert.Equal(("", 7), (player.DisplayName, player.EnergyBalance!.energyLastUpdateMs));
    }
}
