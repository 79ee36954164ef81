/*
 * Writes one line per test placement in array order, not sorted by priority, for example "1
 * system_modal: SystemModal 1 [EnterMap]"; HUD items have no triggers and end in "[]".
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the test placements.</summary>
public sealed class PlacementList : Component
{
    [Authored] internal Label m_Text = null!;

    protected override void Started() => m_Text.Text = string.Join(
        '\n',
        REMOVEME_TestData.placements.Select(static placement =>
            $"{placement.priority} {placement.name}: {placement.type} {placement.id} "
            + $"[{string.Join(", ", placement.triggerTypes)}]"));
}
