using static Marrowick.Entities.Tests.KitchenComponents;

namespace Marrowick.Entities.Tests;

[ComponentTable(
    typeof(OpenComponent),
    typeof(HeatComponent),
    typeof(HeatListenerComponent),
    typeof(OrderComponent),
    typeof(OrderListenerComponent),
    typeof(BurntComponent),
    typeof(BurntListenerComponent),
    typeof(StoveComponent),
    typeof(PausedComponent),
    typeof(ScoreComponent),
    typeof(HatchComponent),
    typeof(GuestComponent),
    typeof(GuestListenerComponent),
    typeof(PriceComponent),
    typeof(ToolComponent),
    typeof(KnifeComponent),
    typeof(Case))]
public sealed partial class KitchenContext;
