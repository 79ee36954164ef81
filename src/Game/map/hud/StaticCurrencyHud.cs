/*
 * Fills the bar when it is created from item definitions authored in the scene. Definitions that
 * pass ShouldAddHudItem join the container, while the others lose their view and its object.
 * Subclasses can override that test to leave items out.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Currency bar whose items are all defined in its scene.</summary>
public class StaticCurrencyHud : CurrencyHudBase
{
    public const string Energy = "energy", Coins = "coins", Gems = "gems", Stars = "stars", TruckBucks = "truck_bucks",
        Episode = "episode";

    [Authored] internal HudItemDef[] m_HudItemDefs = [];

    public static bool IsKeysCurrencyDisplay(HudItemView? view) =>
        view as TopHud_GenericCurrency is var counter && counter != null
        && counter.CurrencyType is >= StaticConfig.CurrencyType.kTickets1 and <= StaticConfig.CurrencyType.kTickets4;

    protected override void Created()
    {
        base.Created();
        foreach (var def in m_HudItemDefs)
        {
            // Definitions without a view or root have nothing to add or destroy, so
            // ShouldAddHudItem is not asked about them.
            if (def.View == null || def.View.RootRect == null)
                continue;
            if (ShouldAddHudItem(def))
            {
                def.AddExistingItemToContainer(this);
                continue;
            }
            def.View.RootRect.SceneObject.Destroy();
            def.View = null;
        }
    }

    protected virtual bool ShouldAddHudItem(HudItemDef def) => def.View != null;
}
