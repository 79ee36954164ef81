using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class RecipeSelectorComponent : IComponent
{
    public int recipeIndex;
}
