/*
 * Holds layout data that VVERewardModal looks up by reward type and name; the defaults leave size
 * and position neutral.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Size and position of rewards.</summary>
public sealed class VVERewardItemAsset : DataAsset
{
    public AwardableItemType itemType;
    public Vector3 scale = Vector3.One;
    public Vector3 positionOffset;
}
