using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>An item that suits a place best.</summary>
public sealed class PreferredType : Component
{
    [Authored] internal int m_Priority;
    [Authored] internal AwardableItemType m_Type;
    [Authored] internal int m_RefId;
}
