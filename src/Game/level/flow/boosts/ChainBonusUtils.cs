namespace Marrowick.Game;

public static class ChainBonusUtils
{
    /// <summary>
    /// Records an action. Identical actions in a row earn Brisko points, which <see cref="ChainBonusSystem"/> counts.
    /// </summary>
    public static void Add(GameContext context, ChainBonusState state, GameEntity? customer) =>
        context.CreateEntity().AddChainBonus(state, customer);
}
