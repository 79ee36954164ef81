/*
 * Plays the configured closing animation on the meter's parts, with one sound for all of them,
 * when OnLevelEnd is called.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the Brisko meter disappear in smoke when the level ends.</summary>
public sealed class LevelOutroActionFrenzyMeter : Component
{
    private const string Sound = "event:/sfx/level_outro_screen/frenzy_meter_poof_effect";

    public FlashAnimSequenceData[] FlashAnimSequence = [];

    public void OnLevelEnd()
    {
        // Parts without a controller are dropped first, so no sound plays when there is nothing to
        // animate.
        var parts = FlashAnimSequence.Where(static part => part.animController != null).ToArray();
        foreach (var part in parts)
            part.animController!.PlaySequence(part.animLabels, willLoopFinalLabel: false);
        if (parts.Length > 0)
            AudioManager.Instance.PlaySound(Sound);
    }
}
