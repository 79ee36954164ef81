using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Action triggered when a follower passes a certain point of a pathway.</summary>
public abstract class MapPathwayAction : Component
{
    /// <summary>Position on the segment, from 0 to 1.</summary>
    public float distanceAlongSegment01;

    public abstract void DoAction(MapPathwayFollower mapPathwayFollower);

    /// <summary>Plays a cutscene for the passing follower, unless it would have to be downloaded first.</summary>
    /// <param name="character">Passenger involved in the cutscene, if any.</param>
    protected void PlayCutscene(
        MapCutsceneContainer cutscene, MapPathwayFollower follower, MapCharacter? character = null)
    {
        if (!cutscene.CouldPlayImmediately)
            return;
        var player = follower.SceneObject.GetComponents<MapCutsceneController>().Find(static one => !one.isActive);
        if (player == null)
            player = follower.SceneObject.AddComponent<MapCutsceneController>();
        var bindings = new List<RuntimeBinding>
        {
            new("node", new BindingValue(SceneObject)),
            new("follower", new BindingValue(follower.SceneObject)),
        };
        if (character != null)
            bindings.Add(new RuntimeBinding("character", new BindingValue(character.SceneObject)));
        player.PlayCopyOf(cutscene, [.. bindings]);
    }
}
