using System.Numerics;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class DinerScene
{
    /// <summary>Of a bubble, beside the table that it belongs to.</summary>
    private const float BubbleScale = 0.88f;

    /// <summary>The bubbles hang between the heads of those who sit at a table.</summary>
    private void AddOrders()
    {
        foreach (var table in s_Tables)
        {
            var tip = Anchor(GameEntityTag.CustomerRequestLocation, m_Places[table.Name],
                Offset(0, -OrderBubbles.Height * BubbleScale));
            tip.Transform.LocalScale = new Vector3(BubbleScale, BubbleScale, 1);
        }
    }
}
