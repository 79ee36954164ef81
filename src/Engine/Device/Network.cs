/*
 * Derives the reachability from the machine's network interfaces. Look asks the system anew at
 * each call, while Judge decides from types and states alone.
 */
using System.Net.NetworkInformation;

namespace Marrowick.Engine;

internal static class Network
{
    public static Reachability Look() =>
        Judge(NetworkInterface.GetAllNetworkInterfaces().Select(i => (i.NetworkInterfaceType, i.OperationalStatus)));

    /// <summary>Counts the loopback interface, too, through which the game can reach its own server.</summary>
    internal static Reachability Judge(IEnumerable<(NetworkInterfaceType Type, OperationalStatus Status)> ways)
    {
        var types = ways
            .Where(w => w.Status is OperationalStatus.Up or OperationalStatus.Unknown)
            .Select(w => w.Type)
            .ToList();
        var outside = types.Where(t => t != NetworkInterfaceType.Loopback).ToList();
        if (types.Count == 0)
            return Reachability.None;
        // TrueForAll is true for an empty list, so the count keeps loopback alone at Local. Wwanpp
        // with loopback gives Carrier; adding Ethernet gives Local.
        return outside.Count > 0 && outside.TrueForAll(IsMobile) ? Reachability.Carrier : Reachability.Local;
    }

    private static bool IsMobile(NetworkInterfaceType type) =>
        type is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2;
}
