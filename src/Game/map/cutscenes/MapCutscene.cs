using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A scene that is played in town.</summary>
public sealed class MapCutscene : DataAsset
{
    public override string ToString() => Name;
}
