/*
 * Checks that a tap on a rival's marked name on the leaderboard opens a text about his crown pass.
 * The test opens the board from the event's home and then fills one of its slots with a made-up
 * row, so it needs no real rival with a pass.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class PassOwnerTests : PlayTest
{
    [Fact]
    public void A_tap_on_the_marked_name_of_a_rival_tells_of_his_pass()
    {
        var home = Stop.Find("NIPEventHomeModal")!;
        Options = Options with { Player = home.Player };
        home.Open(Run);
        Run.Tap("NIPEventHomeModal/Board");
        Run.AwaitScene("LeaderboardModal");
        Run.Wait(2);
        var rival = new Dictionary<string, object?>
        {
            ["id"] = "ben", ["displayName"] = "Ben", ["mementoId"] = 0, ["smpTag"] = new List<object?> { "5003" },
        };
        var row = new Dictionary<string, object?> { ["rank"] = 3, ["score"] = 700, ["player"] = rival };
        // Overwrites the seventh slot found, so the board must hold at least seven. The tap goes
        // to the name inside this same slot.
        var shown = Runtime.Scenes.FindAll<LeaderboardUISlot>()[6];
        shown.Populate(
            LTEventManager.Instance.GetActiveEventOfType(LTEventType.nip),
            new MarrowickLeaderboardRow(new DictParser(row, typeof(MarrowickLeaderboardRow))));

        Run.Tap(shown.m_SMPPlayerName.SceneObject);
        Run.Wait(1);
        Picture("board-pass-owner");
        Assert.Contains("Ben has this season’s crown pass.", Run.Texts());
    }
}
