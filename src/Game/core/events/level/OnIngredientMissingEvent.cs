namespace Marrowick.Game;

/// <summary>The heroine has come to a station or a table without the supply that is needed there.</summary>
public sealed class OnIngredientMissingEvent(int supplyId) : GameEvent<OnIngredientMissingEvent>
{
    public readonly int supplyId = supplyId;

    public static void Post(int supplyId) => new OnIngredientMissingEvent(supplyId).PostInternal(EVENT_ID);
}
