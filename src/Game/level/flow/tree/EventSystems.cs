using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Tells the views what the frame has changed.</summary>
public sealed class EventSystems : Feature
{
    public EventSystems(Contexts contexts)
    {
        Reserve("ActiveBoostsEventSystem");
        Reserve("AnimationSkinStateEventSystem");
        Reserve("HelperSuperChefSkinEventSystem");
        Reserve("HelperSuperChefSkinEffectSystem");
        Reserve("AddGameTimeSystem");
        Reserve("AnimationStateEventSystem");
        Reserve("ColorEventSystem");
        Reserve("ConfirmColorMatchEventSystem");
        Reserve("CountdownEventSystem");
        Reserve("CountdownEndedEventSystem");
        Reserve("CustomerStateEventSystem");
        Reserve("CustomerVisitedEventSystem");
        Reserve("HelperBoostEndEventSystem");
        Reserve("HelperBoostStartEventSystem");
        Reserve("LocationEntityEventSystem");
        Reserve("PurchasableEventSystem");
        Reserve("QuantityEventSystem");
        Reserve("ReplacementShaderEventSystem");
        Reserve("RequestEventSystem");
        Reserve("StationLabelEventSystem");
        Reserve("SupplyStackableEventSystem");
        Reserve("TappedEventSystem");
        Reserve("TimeRemainingEventSystem");
        Reserve("TintableSpriteEventSystem");
        Reserve("StationStateEventSystem");
    }
}
