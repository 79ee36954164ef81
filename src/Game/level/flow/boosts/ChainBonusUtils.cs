namespace Marrowick.Game;

public static class ChainBonusUtils
{
    /// <summary>The same step of service once more goes on with a chain, any other breaks it. No level counts chains yet.</summary>
    public static void Add(GameContext context, ChainBonusState state, GameEntity? customer) { }
}
