/*
 * Looks up the SpineFidget components anew at each use and starts them together.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes figures play their short animations.</summary>
public class TapReactionSpineFidget : TapReaction
{
    /// <summary>Includes figures on descendants.</summary>
    [Authored] internal bool recurseToChildren;

    private List<SpineFidget> Fidgets =>
        recurseToChildren ? SceneObject.FindAllBelow<SpineFidget>() : SceneObject.GetComponents<SpineFidget>();

    /// <summary>
    /// One figure that is still playing holds back the others, and without figures there is nothing
    /// to start. Either case also stops the reactions checked along with this one.
    /// </summary>
    public override bool CouldStartReaction() =>
        Fidgets is { Count: > 0 } fidgets && !fidgets.Exists(static fidget => fidget.isPlayingFidget);

    public override void StartReaction(Vector2 hitPt) =>
        Fidgets.ForEach(static fidget => fidget.PlayFidget(isFromTap: true));
}
