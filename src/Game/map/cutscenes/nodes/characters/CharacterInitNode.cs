using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brings characters into the scene. Other nodes find them by the names of their templates.</summary>
public sealed class CharacterInitNode : BaseNode
{
    public List<SceneObject?> charactersToFind = [];

    /// <summary>In the same order; it may be shorter.</summary>
    public List<PositionInfo?> positionInfo = [];

    /// <summary>All who live their own lives are not seen until the scene ends.</summary>
    public bool hideOthers;

    /// <summary>They wait for the next scene.</summary>
    public bool doNotRelease;

    public override string WindowTitle => "Find or Spawn: " + string.Join(", ", charactersToFind.Select(TitleOf))
        + (doNotRelease ? ", <color=white>until next Cutscene</color>" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterInitNode(this);

    private string TitleOf(SceneObject? template, int place)
    {
        var mark = positionInfo.ElementAtOrDefault(place) is { warpToPos: true } ? "<color=white>*</color>" : "";
        return template == null ? "" : $"<color=cyan>{template.Name}</color>{mark}";
    }

    /// <summary>Where somebody begins.</summary>
    public sealed class PositionInfo
    {
        public bool warpToPos;
        public Vector2 worldPos;
        public bool facingLeft;
    }
}
