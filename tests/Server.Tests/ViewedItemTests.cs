/*
 * Checks how reported changes to viewed items are applied, stored and limited in number. One test
 * goes through the client and logs in again to read back what was saved; the others call
 * ViewedItems directly.
 */
using Marrowick.Game;

namespace Marrowick.Server.Tests;

public sealed class ViewedItemTests : ServerTest
{
    private const string Path = "game/player/viewed/item";

    [Fact]
    public async Task Changes_count_in_their_order_and_what_cannot_be_an_item_is_passed_over()
    {
        var client = await LogIn();

        // Station 3 is added and later withdrawn, which leaves 4. "Secrets" is not a known type,
        // 99999999999 does not fit an int and "x" is no number, so these three leave no trace and
        // do not spoil the rest.
        await client.Ask(Path, new
        {
            Items = new[]
            {
                Change("GGW_Intro", "0"), Change("StationUnlock", "3"), Change("StationUnlock", "4"),
                Change("StationUnlock", "3", viewed: false), Change("Secrets", "1"), Change("GGW_Intro", "99999999999"),
                Change("GGW_Intro", "x"),
            },
        });
        await client.Ask(Path, new { Items = Enumerable.Range(1, 200).Select(id => Change("MapCategory", $"{id}")) });

        var items = (await client.LogIn())["viewedItems"]!.AsArray();
        Assert.Equal(
            ["GGW_Intro 0", "StationUnlock 4", "MapCategory 1"],
            items.Take(3).Select(item => $"{item!["type"]} {item["id"]}"));
        // One intro, one station and 200 map categories.
        Assert.Equal(202, items.Count);
    }

    [Fact]
    public void The_newest_500_of_a_type_are_kept()
    {
        using var turns = new TestTurns();
        var turn = turns.Begin();
        // Ids 1 to 100 are the oldest and drop out, leaving 101 to 600.
        for (var id = 1; id <= 600; id++)
            ViewedItems.Update(turn, new([new("MapCategory", $"{id}", true)]));
        Assert.Equal(Enumerable.Range(101, 500), turn.State<ViewedState>().Items["MapCategory"]);
    }

    /// <summary>
    /// Compares order as well as names, so a new type has to take the same place in both lists.
    /// </summary>
    [Fact]
    public void Server_and_game_know_the_same_types() =>
        Assert.Equal(Enum.GetNames<ViewedItemType_IntId>(), ViewedItems.Types);

    private static object Change(string type, string id, bool viewed = true) => new { type, id, viewed };
}
