namespace Marrowick.Server;

/// <param name="Cast">Names of the characters; players cannot use them.</param>
internal sealed record ProfileTable(ProfileTable.Numbers Constants, string[] Cast)
{
    internal sealed record Numbers(int ChangeDisplayNameCostId);
}
