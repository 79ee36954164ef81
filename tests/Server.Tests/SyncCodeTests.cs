/*
 * Checks that on a server with one game, DisableIfAlone returns an answer for a player whom the
 * address book lists as an owner, and null for a newcomer.
 */
namespace Marrowick.Server.Tests;

public sealed class SyncCodeTests
{
    [Fact]
    public void The_only_game_of_a_server_is_offered_codes_just_for_a_town_that_it_has_lost()
    {
        using var turns = new TestTurns(hasOneGame: true);
        turns.Do(static turn => turn.SharedState<AddressBookState>().Owners["nell@example.org"] = "nell", "nell");
        Assert.NotNull(turns.Do(SyncCodes.DisableIfAlone, "nell"));
        Assert.Null(turns.Do(SyncCodes.DisableIfAlone, "newcomer"));
    }
}
