/*
 * Holds the authored insertions, which OrderInsertionConfigLoader searches in their listed order.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class OrderInsertionConfig : DataAsset
{
    [Authored] internal OrderInsertion[] m_Insertions = [];

    public IReadOnlyList<OrderInsertion> Insertions => m_Insertions;
}
