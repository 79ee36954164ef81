using static Marrowick.Entities.Tests.KitchenComponents;

namespace Marrowick.Entities.Tests;

[ComponentTable(typeof(PausedComponent), typeof(ScoreComponent))]
public sealed partial class GardenContext;
