namespace Marrowick.Game;

/// <summary>Recipes, applied to the supply ids that a character carries, one per hand.</summary>
public static partial class StationUtils
{
    /// <summary>Returns whether the contents include every input. Duplicate inputs need separate contents.</summary>
    public static bool HasRequiredInputs<T>(T[] inputIds, T[] contentIds) =>
        TryPair(inputIds, contentIds, stackalloc bool[contentIds.Length]);

    /// <summary>Removes all inputs from the contents, or none if any is missing.</summary>
    public static bool TryConsumeInputs<T>(T[] inputIds, T[] contentIds, T noneId)
    {
        Span<bool> isUsed = stackalloc bool[contentIds.Length];
        if (!TryPair(inputIds, contentIds, isUsed))
            return false;
        for (var i = 0; i < contentIds.Length; i++)
        {
            if (isUsed[i])
                contentIds[i] = noneId;
        }
        return true;
    }

    public static bool TrySetOutput<T>(T outputId, T[] contentIds, T noneId)
    {
        var free = Array.IndexOf(contentIds, noneId);
        if (free >= 0)
            contentIds[free] = outputId;
        return free >= 0;
    }

    /// <summary>Prepares the first possible recipe, trying requested ones first.</summary>
    /// <param name="contentIds">The ingredients are removed from it. Invalid after a failure.</param>
    /// <param name="inPlace">True to put the output in place of the first ingredient.</param>
    public static bool TryPrepareRecipe(
        StationRecipe[] recipes, int[] requestIds, int[] contentIds, bool inPlace, out int outputId)
    {
        var recipe = recipes
            .OrderBy(recipe => !requestIds.Contains(recipe.supplyId))
            .FirstOrDefault(recipe => HasRequiredInputs(recipe.ingredients, contentIds));
        outputId = recipe?.supplyId ?? SupplyUtils.kNone;
        return recipe is not null
            && TryConsumeInputs(recipe.ingredients, contentIds, SupplyUtils.kNone)
            && (!inPlace || TrySetOutput(outputId, contentIds, SupplyUtils.kNone));
    }

    private static bool TryPair<T>(T[] inputIds, T[] contentIds, Span<bool> isUsed)
    {
        foreach (var input in inputIds)
        {
            var place = Array.IndexOf(contentIds, input);
            while (place >= 0 && isUsed[place])
                place = Array.IndexOf(contentIds, input, place + 1);
            if (place < 0)
                return false;
            isUsed[place] = true;
        }
        return true;
    }
}
