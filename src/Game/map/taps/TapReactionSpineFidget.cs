using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets figures fidget.</summary>
public class TapReactionSpineFidget : TapReaction
{
    /// <summary>Not only the one on its own object.</summary>
    [Authored] internal bool recurseToChildren;

    private List<SpineFidget> Fidgets =>
        recurseToChildren ? SceneObject.FindAllBelow<SpineFidget>() : SceneObject.GetComponents<SpineFidget>();

    public override bool CouldStartReaction() =>
        Fidgets is { Count: > 0 } fidgets && !fidgets.Exists(static fidget => fidget.isPlayingFidget);

    public override void StartReaction(Vector2 hitPt) =>
        Fidgets.ForEach(static fidget => fidget.PlayFidget(isFromTap: true));
}
