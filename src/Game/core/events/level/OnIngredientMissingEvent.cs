namespace Marrowick.Game;

/// <summary>The heroine has come to a station or a table without the supply that is needed there.</summary>
public sealed class OnIngredientMissingEvent(int supplyId, GameEntity? table) : GameEvent<OnIngredientMissingEvent>
{
    public readonly int supplyId = supplyId;

    /// <summary>Null for a station.</summary>
    public readonly GameEntity? table = table;

    public static void Post(int supplyId, GameEntity? table = null) =>
        new OnIngredientMissingEvent(supplyId, table).PostInternal(EVENT_ID);
}
