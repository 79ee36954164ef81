using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sprites and places of the scene objects follow their entities.</summary>
public sealed class GameViewSystems : Feature
{
    public GameViewSystems(Contexts contexts)
    {
        Reserve("SupplyConfigSystem");
        Reserve("ReplaceSpriteSystem");
        Reserve("ResizeSupplySpritesToFitSystem");
        Reserve("HideShowSpritesSystem");

        Add(new UpdateSceneTransformSystem(contexts));
    }
}
