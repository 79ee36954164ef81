using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Something that happens when somebody passes a place on a pathway.</summary>
public abstract class MapPathwayAction : Component
{
    /// <summary>Where on its part of the way, 0 to 1.</summary>
    public float distanceAlongSegment01;

    public abstract void DoAction(MapPathwayFollower mapPathwayFollower);

    /// <summary>Plays a scene for whoever passes, unless that would have to be fetched first.</summary>
    /// <param name="character">Who rides with him, if that matters.</param>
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
