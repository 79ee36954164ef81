/*
 * Turns each tap event into one of four event lists from the scene and raises it after a sound and
 * an optional punch. OnMapTap returns false, with no feedback, when the feature is locked, nothing
 * listens or bundles are missing.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object in town whose action is defined in its scene.</summary>
public sealed class MapGenericButton : MapTap
{
    private const float PunchTime = 0.3f;

    /// <summary>Delay in seconds that lets the player see the punch animation.</summary>
    private const float ActionDelay = 0.25f;

    [Authored] internal MapInputFilterContext inputContext = MapInputFilterContext.Default;
    [Authored] internal MapInputFilterType inputType = MapInputFilterType.BonusDoobers;
    [Authored] internal FeatureUnlockType enabledOnFeature;
    [Authored] internal EventList onTap = new();
    [Authored] internal EventList onHoldStart = new();
    [Authored] internal EventList onHoldCancel = new();
    [Authored] internal EventList onHoldComplete = new();

    /// <summary>Null when the action follows at once.</summary>
    [Authored] internal SceneObject? punchRoot;

    [Authored] internal AssetRequirementSet[] m_RequiredBundles = [];

    /// <summary>Empty for the default sound.</summary>
    [Authored] internal string m_ButtonSfx = "";

    public override MapInputFilterContext InputFilterContext => inputContext;

    public override MapInputFilterType InputFilterType => inputType;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        // Unknown and FrenzyMeter pass without a question to the unlock manager; any other feature
        // must be unlocked.
        if (enabledOnFeature is not (FeatureUnlockType.Unknown or FeatureUnlockType.FrenzyMeter)
            && !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(enabledOnFeature))
            return false;
        var actions = tapEvent switch
        {
            Event.Tap => onTap,
            Event.HoldStart => onHoldStart,
            Event.HoldCancel => onHoldCancel,
            _ => onHoldComplete,
        };
        // A hold start without its own action is still accepted if the cancel or the completion
        // has one. With only onHoldComplete set, HoldStart returns true without a sound.
        if (!actions.HasListeners)
            return tapEvent == Event.HoldStart && (onHoldCancel.HasListeners || onHoldComplete.HasListeners);
        if (!AssetRequirementSet.AllLoaded(m_RequiredBundles, emptyDefault: true))
            return false;
        // With a punch the action follows after 0.25 s, shortly before the 0.3 s animation ends;
        // without one the delay is 0.
        MapTapUtils.Announce(m_ButtonSfx.Length > 0 ? m_ButtonSfx : "event:/sfx/general_ui/tap_generic_positive",
            MapTapUtils.Punch(punchRoot, PunchTime) ? ActionDelay : 0, () =>
            {
                // The button can disappear during the delay.
                if (Live.Exists(this))
                    actions.Raise();
            });
        return true;
    }
}
