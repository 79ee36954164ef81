using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sprites and places of the scene objects follow their entities.</summary>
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
