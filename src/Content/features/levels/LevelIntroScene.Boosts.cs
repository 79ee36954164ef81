/*
 * Lays out the window's boosts in one of two ways: AddBoosts makes a captioned row,
 * AddPricedBoosts three places with prices across the pane. Both put a note about extra loot on
 * top, hand the pane to LevelIntro as m_BoostSlots and leave it inactive. They fill the same
 * m_Boosts, whose AddPurchase gets the screen once the boosts are in.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Boosts that the player can take into the shift.</summary>
internal sealed partial class LevelIntroScene
{
    /// <summary>
    /// Leaves the upper 40 of the pane to the caption and the loot note, which are 30 high.
    /// </summary>
    private const float MiddleOfBoosts = 40 + BoostSlots.Size / 2;

    private readonly BoostSlots m_Boosts = new(bundle, kit, signs);

    private void AddBoosts(Pane boosts, LevelIntro intro)
    {
        Translate(boosts.Label("Choose your boosts", TextStyle.Caption, new Rect(4, 0, 300, 30)), "LevelIntro:Boosts");
        AddLootBonus(boosts, new Rect(Inside - 284, 0, 280, 30), HorizontalAlignment.Right);
        m_Boosts.AddRow(boosts, boosts.Size.X / 2, MiddleOfBoosts);
        (intro.m_BoostSlots, boosts.Object.IsActive) = (boosts.Object, false);
    }

    /// <summary>Adds three boosts, as wide as the pane, with their prices and effects.</summary>
    private void AddPricedBoosts(Pane boosts, LevelIntro intro)
    {
        const int count = 3;
        AddLootBonus(boosts, new Rect(0, 0, boosts.Size.X, 30), HorizontalAlignment.Centre);
        for (var i = 0; i < count; i++)
        {
            // The middle of each third of the width: a pane 540 wide gives 90, 270 and 450.
            var place = boosts.Point($"Boost {i + 1}", boosts.Size.X * (i + 0.5f) / count, MiddleOfBoosts);
            m_Boosts.Add(place, i, showsPrice: true);
        }
        (intro.m_BoostSlots, boosts.Object.IsActive) = (boosts.Object, false);
    }

    private static void AddLootBonus(Pane boosts, Rect place, HorizontalAlignment side)
    {
        var view = boosts.Object.AddComponent<WinConditionLootBonusView>();
        var root = boosts.Part("More loot", place);
        var (usual, more) = (root.Layer("Usual"), root.Layer("More"));
        view.m_BaseLabel = usual.Label("Boosts bring more", TextStyle.Caption with { Side = side });
        view.m_BonusLabel = more.Label("+10 %", TextStyle.Number.In(Colour.Parse("#3C8748")) with { Side = side });
        (view.m_ActionableRoot, view.m_BaseLoot, view.m_BonusLoot) = (root.Object, usual.Object, more.Object);
    }
}
