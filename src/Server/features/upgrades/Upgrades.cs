namespace Marrowick.Server;

/// <summary>What the player has improved in his venues.</summary>
internal static class Upgrades
{
    [Unbuilt("upgrades")]
    [Call("game/venue/upgrade/supply")]
    [Call("game/venue/upgrade/station")]
    public static void Buy(Turn turn) => throw new RefusedException("nothing can be improved so far");

    [Unbuilt("collections")]
    [Call("game/venue/upgrade/character/loyalty")]
    public static void BuyLoyalty(Turn turn) => throw new RefusedException("there are no loyalty cards so far");

    [Unbuilt("upgrades")]
    public static int LevelOfSupply(Turn turn, int supplyId) => 1;
}
