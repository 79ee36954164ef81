using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks a display that is reserved for one type of item.</summary>
public sealed class PreferredType : Component
{
    [Authored] internal int m_Priority;
    [Authored] internal AwardableItemType m_Type;
    [Authored] internal int m_RefId;
}
