/*
 * Turns a tap into a reaction of the character found at or above this object. Started looks the
 * character up once, and OnMapTap then hands it the cutscene and the point that was hit.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes a character react to taps. Belongs on the character or a child.</summary>
public sealed class MapCharacterTapHandler : MapTap
{
    [Authored] internal MapInputFilterContext inputContext = MapInputFilterContext.Default;

    /// <summary>Reaction to the tap.</summary>
    [Authored] internal MapCutsceneContainer cutscene = new();

    private MapCharacter? m_Character;

    public override MapInputFilterContext InputFilterContext => inputContext;

    public override MapInputFilterType InputFilterType => MapInputFilterType.Characters;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        // Everything is checked before the reaction starts, so a refused tap changes nothing. The
        // null check also covers taps that arrive before Started.
        if (tapEvent != Event.Tap || m_Character == null || !m_Character.IsInterruptible
            || !cutscene.CouldPlayImmediately)
            return false;
        m_Character.StartTapReaction(cutscene, hitPt);
        return true;
    }

    protected override void Started()
    {
        base.Started();
        m_Character = SceneObject.FindAbove<MapCharacter>();
        if (m_Character != null)
            return;
        DebugUtils.LogError(
            "MapCharacterTapHandler should be on, or a child of, the map character.  Here: " + SceneObject.Name,
            context: SceneObject);
        // Without a character each tap would be refused anyway.
        IsEnabled = false;
    }
}
