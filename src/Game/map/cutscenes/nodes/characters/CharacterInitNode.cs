using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Adds characters to the cutscene. Other nodes find them by the names of their templates.</summary>
public sealed class CharacterInitNode : BaseNode
{
    public List<SceneObject?> charactersToFind = [];

    /// <summary>In the same order as the characters; may be shorter.</summary>
    public List<PositionInfo?> positionInfo = [];

    /// <summary>Hides all other characters in town until the cutscene ends.</summary>
    public bool hideOthers;

    /// <summary>Like <see cref="hideOthers"/>, but ducks stay.</summary>
    public bool hideOtherPeople;

    /// <summary>Points at which others, except ducks, would be in the way. They leave until the cutscene ends.</summary>
    public List<Vector2> keepsClear = [];

    /// <summary>Those who only join the cutscene later. They need not leave those points.</summary>
    public List<SceneObject> expected = [];

    /// <summary>Keeps the characters reserved for the next cutscene.</summary>
    public bool doNotRelease;

    public override string WindowTitle => "Find or Spawn: " + string.Join(", ", charactersToFind.Select(TitleOf))
        + (doNotRelease ? ", <color=white>until next Cutscene</color>" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterInitNode(this);

    private string TitleOf(SceneObject? template, int place)
    {
        var mark = positionInfo.ElementAtOrDefault(place) is { warpToPos: true } ? "<color=white>*</color>" : "";
        return template == null ? "" : $"<color=cyan>{template.Name}</color>{mark}";
    }

    /// <summary>Start position of a character.</summary>
    public sealed class PositionInfo
    {
        public bool warpToPos;
        public Vector2 worldPos;
        public bool facingLeft;

        /// <summary>
        /// Longest way, in world units, for which somebody in view stays where they are, to walk up from there. Others
        /// are at their start position at once.
        /// </summary>
        public float longestWalk;

        /// <summary>End of that way.</summary>
        public Vector2 goal;
    }
}
