/*
 * Refreshes timers, fill images and the vignette, then reads taps for the rest of the venue.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems that update the HUD and read taps.</summary>
public sealed class UISystems : Feature
{
    public UISystems(Contexts contexts)
    {
        Add(new ResetCooldownTimerSystem(contexts));
        Add(new UpdateFillPercentageSystem(contexts));
        Add(new UpdateToggleImageSystem(contexts));
        Add(new VignetteSystem(contexts));

        // UISystems is the first child of its venue, so the features after it can handle a tap in
        // the frame in which it is read.
        Add(new TapSystem(contexts));
    }
}
