/*
 * Builds a strip of round buttons at the top left of the screen, one for each row of the table of
 * totems. AddTo makes the strip and hands the buttons to the panel as item definitions, while
 * MakeButton builds each view with its countdown and tooltip and stores it in the boosts bundle.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Round buttons in town for the active totems, with their remaining time.</summary>
internal static class TotemPanel
{
    private const float Size = 110;

    /// <summary>
    /// The type also goes into the name of the button's template, so each type may appear only
    /// once. The strip grows with the number of rows.
    /// </summary>
    private static readonly (TotemBoostType Type, string Drawing)[] s_Buttons =
    [
        (TotemBoostType.GoldDrop, "totem-pearl"),
        (TotemBoostType.Frenzy, "totem-breeze"),
        (TotemBoostType.EpisodeCurrency, "totem-tokens"),
    ];

    public static void AddTo(Pane screen, ContentBuild build)
    {
        // Above the column of buttons, where they cover nothing of the town.
        var strip = screen.Part("Totems", new Rect(0, 0, s_Buttons.Length * Size, Size));
        // The offset points at the middle of the strip: with three buttons the width is 330, so 6
        // + 165 = 171 leaves a margin of 6 on the left.
        strip.Hang(new Vector2(0, 1), new Vector2(6 + s_Buttons.Length * Size / 2, 2 + Size / 2));
        strip.FadeWhenCovered();
        var container = strip.Object.AddComponent<HudItemContainer>();
        (container.m_LayoutAxis, container.m_ContentRect) = (HudLayoutAxis.X, strip.Transform);
        var panel = strip.Object.AddComponent<ActiveTotemPanel>();
        panel.m_HudItemContainer = container;
        panel.m_ShowableButtons =
        [
            .. s_Buttons.Select(button => new ActiveTotemPanel.ShowableButton
            {
                BoostType = button.Type,
                ItemDef = new HudItemDef
                {
                    Name = button.Drawing, View = MakeButton(build, button.Type, button.Drawing),
                    FixedLayoutAlignment = HudItemFixedAlignment.Min,
                },
            }),
        ];
    }

    /// <summary>
    /// The totem type is given to both the countdown and the tooltip button, which must agree.
    /// </summary>
    private static HudItemView MakeButton(ContentBuild build, TotemBoostType type, string drawing)
    {
        var item = Pane.Template($"TotemButton_{type}", build.Kit, Size, Size);
        var view = item.Object.AddComponent<HudItemView>();
        view.m_RootRect = item.Transform;
        var face = item.Middle("Face", 92, 92);
        face.With(build.Art("boosts")).Picture(drawing, 46, 46, 0.92f);
        var badge = item.Object.AddComponent<TotemBoostCountdownBadge>();
        (badge.m_BoostType, badge.m_TimeRemainingText) = (type, face.Pill("24m", 72, 72));

        var ask = item.Object.AddComponent<TotemBoostTooltipButton>();
        (ask.m_TotemType, ask.m_TooltipButton) = (type, face.AsButton());
        // The bubble hangs by its top left corner just below the button, which is 110 high. It
        // belongs to the button's object, so it is stored with the template.
        var says = item.Part("Says", new Rect(Size, 12, 330, 92));
        says.Fill("bubble");
        (says.Transform.Pivot, says.Transform.AnchoredPosition) =
            (new Vector2(0, 1), new Vector2(4, -Size) * Pane.Unit);
        ask.m_Tooltip = says.Object.AddComponent<TotemBoostTooltip>();
        says.BackKey().Calls(ask.m_Tooltip, t => t.OutroTooltip);
        ask.m_Tooltip.m_NameLabel = says.Label("Brisk Breeze", TextStyle.Number, new Rect(16, 10, 298, 34));
        ask.m_Tooltip.m_DescriptionLabel =
            says.Label("The flame dial fills much faster.", TextStyle.Small.Centred, new Rect(16, 42, 298, 34));
        build.Bundle("bundle_boosts").Add(item.Object.Name, item.Object);
        return view;
    }
}
