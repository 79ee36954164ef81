namespace Marrowick.Game;

public static class ChainBonusUtils
{
    /// <summary>Deeds of one kind in a row earn brisko points. No level counts them yet.</summary>
    [Unbuilt("boosts")]
    public static void Add(GameContext context, ChainBonusState state, GameEntity? customer) { }
}
