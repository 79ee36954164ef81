/*
 * Checks that inbox updates issued while the letters are still being fetched are held back and
 * sent one after another once the fetch has ended, even when it ended in failure.
 */
using System.Text;

namespace Marrowick.Game.Tests;

public sealed class InboxTests : GameTest
{
    [Fact]
    public void What_is_read_or_deleted_while_the_letters_are_on_their_way_is_told_afterwards()
    {
        var server = new ServerDouble();
        var inbox = InboxHttpController.Instance;
        var answers = new List<bool>();
        inbox.IssueInboxGetRequest(null);
        inbox.IssueInboxUpdateRequest(["first"], [], (succeeded, _) => answers.Add(succeeded));
        inbox.IssueInboxUpdateRequest([], ["second"], (succeeded, _) => answers.Add(succeeded));

        // The failed fetch must not take the waiting updates with it: each then goes out as its
        // own call, in the order of issue.
        server.Fail(504);
        foreach (var letter in new[] { "first", "second" })
        {
            server.AwaitCall();
            Assert.Contains(letter, Encoding.UTF8.GetString(server.Call!.Body!));
            server.Answer("{'success':true}");
        }
        Assert.Equal([true, true], answers);
        Assert.Equal(["game/inbox", "game/inbox/update", "game/inbox/update"], server.Paths);
    }
}
