using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What keeps the HUD true, and the reading of taps.</summary>
public sealed class UISystems : Feature
{
    public UISystems(Contexts contexts)
    {
        Reserve("ResetCooldownTimerSystem");
        Reserve("UpdateFillPercentageSystem");
        Reserve("UpdateToggleImageSystem");
        Reserve("VignetteSystem");

        Add(new TapSystem(contexts));
    }
}
