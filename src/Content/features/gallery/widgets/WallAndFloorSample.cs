/*
 * Puts one dish on a stage, halfway across its width of 324.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

internal sealed class WallAndFloorSample() : WidgetSample("Wall and floor")
{
    public override void Add(Pane card, ContentBuild build) =>
        card.Stage(new Rect(24, 50, 324, 218)).Picture("dish-coffee", 162, 124, 1.5f);
}
