/*
 * Gives each newly added station that has a view its starting colour, provided a level is
 * selected. The station's name is looked up in the selected layout, and ColorOf turns the colour
 * name found there into a StationColor. Stations marked as always in the layout skip the lookup,
 * and those without an entry are locked.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sets a table's colour from the level's layout. Tables that are not in the layout are locked.</summary>
public sealed class CustomerStationAddedSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerStation.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasCustomerStation: true, hasView: true }
        && LevelSelectionController.Instance.SelectedLevel is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var layout = CustomerStationUtils.GetSelectedLayoutElements();
        foreach (var station in entities)
        {
            if (station.customerStation.alwaysInLayout)
            {
                // Goes through ColorOf rather than using kNone directly, so that the boost can
                // still turn it into kAll.
                station.ReplaceColor(ColorOf("none"));
            }
            else if (layout.TryGetValue(station.customerStation.customerStationName ?? "", out var element))
            {
                station.ReplaceColor(ColorOf(element.color));
            }
            else
            {
                // Set without ColorOf, so a locked station stays colourless even with the boost
                // active.
                station.ReplaceColor(StationColor.kNone);
                station.ReplaceStationState(StationState.Locked);
            }
        }
    }

    /// <summary>
    /// An active AlwaysColorMatch boost overrides the name: "red" gives kAll with it and kRed
    /// without. Names are case-sensitive, and unknown ones give kNone.
    /// </summary>
    private static StationColor ColorOf(string name) =>
        Boost.HasEffect(PlayerDataController.Instance.BoostConsumer.ActiveItems, BoostEffect.Type.AlwaysColorMatch)
            ? StationColor.kAll
            : name switch
            {
                "red" => StationColor.kRed,
                "blue" => StationColor.kBlue,
                "green" => StationColor.kGreen,
                "all" => StationColor.kAll,
                _ => StationColor.kNone,
            };
}
