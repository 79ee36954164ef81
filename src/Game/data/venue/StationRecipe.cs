/*
 * Reads a recipe as plain ids, without looking up the supplies behind them; Station and
 * StationRecipeSet both build their recipe arrays through Parse.
 */
namespace Marrowick.Game;

/// <summary>Ingredients and resulting supply of a station.</summary>
public sealed class StationRecipe(int id, int[] ingredients, int supplyId) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, StationRecipe> Parse = ParseImpl;

    public readonly int[] ingredients = ingredients;
    public readonly int supplyId = supplyId;

    private static StationRecipe ParseImpl(DictParser parser) =>
        new(parser.GetInt("id"), parser.GetIntArray("ingredients"), parser.GetInt("supplyId"));
}
