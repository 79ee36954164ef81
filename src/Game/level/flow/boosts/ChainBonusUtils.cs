namespace Marrowick.Game;

public static class ChainBonusUtils
{
    /// <summary>Deeds of one kind in a row earn brisko points; <see cref="ChainBonusSystem"/> counts them.</summary>
    public static void Add(GameContext context, ChainBonusState state, GameEntity? customer) =>
        context.CreateEntity().AddChainBonus(state, customer);
}
