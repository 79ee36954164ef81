namespace Marrowick.Server;

/// <param name="Cast">Who lives in the town. No player can be called so.</param>
internal sealed record ProfileTable(ProfileTable.Numbers Constants, string[] Cast)
{
    internal sealed record Numbers(int ChangeDisplayNameCostId);
}
