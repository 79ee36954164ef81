using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks the station of the dish that pays double today.</summary>
public sealed class DailySpecialMark : Component
{
    [Authored] internal SceneObject m_Mark = null!;
    [Authored] internal int m_SupplyId;

    protected override void Started() => m_Mark.IsActive = CookingDailySpecialDisplay.FindSpecial() == m_SupplyId;
}
