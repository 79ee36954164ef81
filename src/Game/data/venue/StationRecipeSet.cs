/*
 * Pairs a station's id with recipes read by the same parser that Station uses, without looking up
 * the station or changing its own recipes.
 */
namespace Marrowick.Game;

public sealed class StationRecipeSet(int stationId, StationRecipe[] recipes)
{
    public static readonly Func<DictParser, StationRecipeSet> Parse = ParseImpl;

    public readonly int stationId = stationId;
    public readonly StationRecipe[] recipes = recipes;

    private static StationRecipeSet ParseImpl(DictParser parser) =>
        new(parser.GetInt("stationId"), parser.GetParsedObjects("recipes", StationRecipe.Parse));
}
