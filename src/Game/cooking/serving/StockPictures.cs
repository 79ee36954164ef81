using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how much is left in a station that only counts its stock.</summary>
public sealed class StockPictures : Component
{
    /// <summary>Objects for a stock of one, two and so on. The last one also stands for more.</summary>
    [Authored] internal SceneObject[] m_Shown = [];

    protected override void Frame()
    {
        var amount = GameEntityLink.GetLinkedEntity(SceneObject) is { hasQuantity: true } station ? station.quantity.amount : 0;
        for (var i = 0; i < m_Shown.Length; i++)
            m_Shown[i].IsActive = i + 1 == Math.Min(amount, m_Shown.Length);
    }
}
