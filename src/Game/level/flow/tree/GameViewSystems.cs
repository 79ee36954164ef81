using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems that apply sprites and positions from entities to scene objects.</summary>
public sealed class GameViewSystems : Feature
{
    public GameViewSystems(Contexts contexts)
    {
        Add(new SupplyConfigSystem(contexts));
        Add(new ReplaceSpriteSystem(contexts));
        Add(new ResizeSupplySpritesToFitSystem(contexts));
        Add(new HideShowSpritesSystem(contexts));

        Add(new UpdateSceneTransformSystem(contexts));
    }
}
