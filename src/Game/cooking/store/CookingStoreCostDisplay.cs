/*
 * Shows a cost through four lines of icon and amount: two equal ones, a large one and a small one.
 * Each Populate call hides all four, then fills those that suit the number of entries and the
 * length of their amounts. Entries after the second are not shown.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Price in one or two currencies. If the two differ much in length, only one is shown large.</summary>
public sealed class CookingStoreCostDisplay : Component
{
    [Authored] internal Line m_Quantity_1 = null!;
    [Authored] internal Line m_Quantity_2 = null!;
    [Authored] internal Line m_Quantity_Big = null!;
    [Authored] internal Line m_Quantity_Little = null!;

    /// <summary>X position of a single price, and its shift to the left per digit.</summary>
    [Authored] internal float m_QuantityBig_CenteredX;

    /// <inheritdoc cref="m_QuantityBig_CenteredX"/>
    [Authored] internal float m_QuantityBig_CenteringAdjustPerCharX;

    /// <summary>
    /// Read on the first Populate, before the single-price case can overwrite the position.
    /// </summary>
    private float? m_Quantity_Big_OrigX;

    public void Populate(Cost? cost) => Populate(cost?.components);

    public void Populate(ItemQuantity[]? costs)
    {
        var big = m_Quantity_Big.m_Root;
        var usual = m_Quantity_Big_OrigX ??= big.AnchoredPosition.X;
        foreach (var line in new[] { m_Quantity_1, m_Quantity_2, m_Quantity_Big, m_Quantity_Little })
            line.m_Root.SceneObject.IsActive = false;
        switch (costs)
        {
            case null or []:
                return;
            case [var only]:
                Show(m_Quantity_Big, only);
                // An amount of 250 has three characters, so it sits three adjustments left of the
                // centre value.
                Move(m_QuantityBig_CenteredX - m_QuantityBig_CenteringAdjustPerCharX * LengthOf(only));
                return;
            // Equal lines need the longer amount to stay under twice the shorter: 50 and 100 give
            // 3 < 4 and fit, while 5 and 50 give 2 < 2 and fall to the next case.
            case [var first, var second, ..] when
                Math.Max(LengthOf(first), LengthOf(second)) < 2 * Math.Min(LengthOf(first), LengthOf(second)):
                Show(m_Quantity_1, first);
                Show(m_Quantity_2, second);
                return;
            case [var first, var second, ..]:
                // Equal lengths are caught above, as n < 2n holds for them, so one amount is
                // really longer here.
                var isFirst = LengthOf(first) > LengthOf(second);
                Show(m_Quantity_Big, isFirst ? first : second);
                Show(m_Quantity_Little, isFirst ? second : first);
                // Undoes the shift that an earlier single price may have left on the big line.
                Move(usual);
                return;
        }

        void Move(float x) => big.AnchoredPosition = big.AnchoredPosition with { X = x };
    }

    private static int LengthOf(ItemQuantity line) => Write(line).Length;

    private static string Write(ItemQuantity line) => line.quantity.ToString(CultureInfo.InvariantCulture);

    private static void Show(Line line, ItemQuantity item)
    {
        line.m_Root.SceneObject.IsActive = true;
        line.m_Icon.SetSpriteAsync(item.GetLargeIcon());
        line.m_Amount.Text = Write(item);
    }

    internal sealed class Line
    {
        public CanvasTransform m_Root = null!;
        public AsyncImageLAF m_Icon = null!;
        public Label m_Amount = null!;
    }
}
