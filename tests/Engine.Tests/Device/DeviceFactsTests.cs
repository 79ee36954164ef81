/*
 * Checks how the open network interfaces are judged to be a kind of reachability, and that the
 * facts gathered on the running machine lie in plausible ranges. The second test needs a machine
 * with some network interface open.
 */
using System.Net.NetworkInformation;

namespace Marrowick.Engine.Tests;

public sealed class DeviceFactsTests
{
    [Theory]
    [InlineData("", Reachability.None)]
    [InlineData("Loopback:Down Ethernet:Down", Reachability.None)]
    [InlineData("Loopback:Unknown Ethernet:Down", Reachability.Local)]
    [InlineData("Loopback:Up Wwanpp:Up", Reachability.Carrier)]
    [InlineData("Loopback:Up Wwanpp2:Up Wireless80211:Up", Reachability.Local)]
    [InlineData("Loopback:Up Wwanpp:Up Ethernet:Down", Reachability.Carrier)]
    public void Reachability_follows_the_ways_that_are_open(string ways, Reachability expected)
    {
        // Without RemoveEmptyEntries the empty case would yield one blank entry and fail at w[1],
        // instead of an empty list.
        var parsed = ways.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(w => w.Split(':'));

        // Loopback alone counts as Local but does not outrank a mobile link, whereas Wireless80211
        // does.
        Assert.Equal(expected, Network.Judge(parsed.Select(w =>
            (Enum.Parse<NetworkInterfaceType>(w[0]), Enum.Parse<OperationalStatus>(w[1])))));
    }

    [Fact]
    public void This_machine_can_be_described()
    {
        var facts = DeviceFacts.OfThisMachine();

        Assert.Matches("^[a-z]{2,3}$", facts.Language);
        Assert.Matches(@"^\d+\.\d+\.\d+$", facts.AppVersion);
        Assert.InRange(facts.MemoryMegabytes, 256, 1 << 24);
        Assert.NotEqual(Reachability.None, facts.Reachability);
    }
}
