using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Boosts that the player can take into the shift.</summary>
internal sealed partial class LevelIntroScene
{
    private readonly BoostSlots m_Boosts = new(bundle, kit, signs);

    /// <param name="way">Distance between the slots.</param>
    private void AddBoosts(Pane boosts, LevelIntro intro, float way = 150, bool showsPrices = false)
    {
        const int count = 3;
        if (showsPrices)
        {
            AddLootBonus(boosts, new Rect(0, 0, boosts.Size.X, 30), HorizontalAlignment.Centre);
        }
        else
        {
            Translate(boosts.Label("Choose your boosts", TextStyle.Caption, new Rect(4, 0, 300, 30)), "LevelIntro:Boosts");
            AddLootBonus(boosts, new Rect(Inside - 284, 0, 280, 30), HorizontalAlignment.Right);
        }
        for (var i = 0; i < count; i++)
        {
            var place = boosts.Point($"Boost {i + 1}", boosts.Size.X / 2 + (i - 1) * way, 40 + BoostSlots.Size / 2);
            m_Boosts.Add(place, i, showsPrices);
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
