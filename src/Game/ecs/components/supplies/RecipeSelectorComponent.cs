/*
 * Selects a recipe by its index; left unset, it selects index 0.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class RecipeSelectorComponent : IComponent
{
    public int recipeIndex;
}
