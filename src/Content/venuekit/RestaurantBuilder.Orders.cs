using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class RestaurantBuilder
{
    /// <summary>Scale of a bubble and its meter, relative to their table.</summary>
    private const float BubbleScale = 0.88f;

    /// <summary>Distance from the centre of a meter to the edge of its bubble.</summary>
    private protected const float MeterGap = 21;

    /// <summary>Offset from the foot of a table to the meter beside the smallest bubble, above all heads.</summary>
    private static readonly Vector2 s_Meter = new(70, -252);

    /// <summary>Vertical extent of the tap area of bubble and meter, from the foot of the table.</summary>
    private protected const float BubbleBottom = -180, BubbleTop = -270;

    /// <summary>Adds the bubble, whose tip is between the heads of the guests at the table.</summary>
    /// <param name="centre">Middle of the tabletop, on which the dishes will be.</param>
    private static void AddBubble(SceneObject table, int meterSide, float centre)
    {
        var tip = Hang(GameEntityTag.CustomerRequestLocation, centre, -OrderBubbles.Height * BubbleScale);
        var meter = Hang(GameEntityTag.CustomerHappinessMeterLocation, centre + meterSide * s_Meter.X, s_Meter.Y);
        var beside = meter.AddComponent<BesideBubbleView>();
        (beside.m_Tip, beside.m_Nearest, beside.m_Gap) =
            (tip, meterSide * s_Meter.X / Artwork.PixelsPerUnit, MeterGap / Artwork.PixelsPerUnit);
        var area = beside.m_TapArea = table.AddComponent<BoxCollider>();
        area.Offset = Offset(centre, (BubbleBottom + BubbleTop) / 2).AsVector2();
        area.Size = new Vector2(0, BubbleBottom - BubbleTop) / Artwork.PixelsPerUnit;
        beside.m_RecipeArea = table.AddComponent<BoxCollider>();
        area.IsEnabled = beside.m_RecipeArea.IsEnabled = false;

        SceneObject Hang(GameEntityTag tag, float x, float y)
        {
            var made = Anchor(tag, table, Offset(x, y));
            made.Transform.LocalScale = new Vector3(BubbleScale, BubbleScale, 1);
            return made;
        }
    }
}
