using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What keeps the HUD true, and the reading of taps.</summary>
public sealed class UISystems : Feature
{
    public UISystems(Contexts contexts)
    {
        Add(new ResetCooldownTimerSystem(contexts));
        Add(new UpdateFillPercentageSystem(contexts));
        Add(new UpdateToggleImageSystem(contexts));
        Add(new VignetteSystem(contexts));

        Add(new TapSystem(contexts));
    }
}
